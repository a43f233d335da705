"""What every sound here is made with: exciters, resonators, painted noise, rooms, loudness, files."""
import pathlib, subprocess, tempfile, zlib
import numpy as np
import soundfile
from scipy import ndimage, signal
from scipy.io import wavfile

RATE = 44100
HOME = pathlib.Path(__file__).resolve().parents[2] / "content" / "sound"
rng = np.random.default_rng(0)


def seed(name):
    """Gives each file its own dice, so that it comes out the same whatever else is made."""
    global rng
    rng = np.random.default_rng(zlib.crc32(name.encode()))


# ---- exciters ----
def length(seconds):
    return int(seconds * RATE)


def clock(seconds):
    return np.arange(length(seconds)) / RATE


def noise(seconds):
    return rng.standard_normal(length(seconds))


def curve(seconds, *points):
    """A line through (time, value) points."""
    return np.interp(clock(seconds), *zip(*points))


def wander(seconds, rate, low=0, high=1):
    """A smooth random line that turns about `rate` times a second."""
    knots = rng.uniform(low, high, int(seconds * rate) + 4)
    return np.interp(clock(seconds) * rate, np.arange(len(knots)), signal.savgol_filter(knots, 3, 1))


def touch(milliseconds, seconds, grit=.15):
    """A single blow: the longer the contact, the softer the beater."""
    pulse = np.zeros(length(seconds))
    n = max(3, length(milliseconds / 1000))
    pulse[:n] = np.hanning(n) * (1 + grit * rng.standard_normal(n))
    return pulse / pulse.sum()


def slips(rate, jitter=.2):
    """Stick and slip: one small jerk each time the surface lets go, `rate` (an array) times a second."""
    phase = np.cumsum(rate * (1 + jitter * wander(len(rate) / RATE + .01, 60, -1, 1)[:len(rate)]) / RATE)
    jerks = np.flatnonzero(np.diff(np.floor(phase)) > 0)
    pulses = np.zeros(len(rate))
    pulses[jerks] = rng.uniform(.5, 1, len(jerks))
    return pulses


def close(x, seconds=.015):
    """Lets a sound end without a click."""
    n = min(len(x) // 2, length(seconds))
    x[len(x) - n:] *= np.cos(np.linspace(0, np.pi / 2, n)) ** 2
    return x


def tone(frequency, seconds=None):
    """A sine whose frequency may move."""
    frequency = np.full(length(seconds), float(frequency)) if seconds else frequency
    return np.sin(2 * np.pi * np.cumsum(frequency) / RATE)


# ---- bodies ----
#            partials over the lowest                     ring at 1 kHz, s   how much sooner high ones die
BODIES = {
    "wood":  ((1, 2.57, 4.1, 6.2, 8.9),                   .08, .8),
    "plank": ((1, 1.43, 1.97, 2.71, 3.56, 4.8, 6.3, 8.2), .05, .6),
    "bar":   ((1, 2.756, 5.404, 8.933),                   1.1, .8),
    "plate": ((1, 1.31, 1.74, 2.12, 2.63, 3.37, 4.19, 5.3, 6.7, 8.1), .7, .7),
    "coin":  ((1, 1.73, 2.33, 3.91, 4.3),                 .28, .6),
    "glass": ((1, 2.32, 4.25, 6.63, 9.38),                .9, .8),
    "stone": ((1, 1.37, 1.9, 2.5, 3.3, 4.6),              .025, .5),
    "tine":  ((1, 2.01, 5.8, 9.4, 13),                    .8, .9),     # a plucked thumb-piano tongue
    "bell":  ((1, 2, 3.01, 4.17, 5.43),                   1.6, .9),
}


def ring(exciter, body, pitch, sustain=1., bright=1.):
    """Lets a body sound: every partial is a resonator driven by the exciter."""
    partials, ring_time, loss = BODIES[body]
    out = np.zeros(len(exciter))
    for i, partial in enumerate(partials):
        f = pitch * partial * (1 + .004 * rng.standard_normal() * (i > 0))
        if f > 15000:
            continue
        t60 = max(.004, sustain * ring_time * (1000 / f) ** loss)
        r, w = np.exp(-6.91 / t60 / RATE), 2 * np.pi * f / RATE
        gain = (1 if i == 0 else rng.uniform(.35, .8)) * bright ** i / (1 + i * .35)
        out += gain / 2 * signal.lfilter([1, 0, -1], [1, -2 * r * np.cos(w), r * r], exciter)
    return close(out)


def hit(body, pitch, soft=1., seconds=.5, sustain=1., bright=1.):
    """One blow on a body; `soft` is the contact time in milliseconds."""
    return ring(touch(soft, seconds), body, pitch, sustain, bright)


# ---- air ----
def band(x, low=None, high=None, order=2):
    kind, edge = ("band", (low, high)) if low and high else ("high", low) if low else ("low", high)
    return signal.sosfilt(signal.butter(order, edge, kind, fs=RATE, output="sos"), x)


def paint(seconds, gain, source=None):
    """Noise whose spectrum is painted over time: gain(t, f) for every moment and frequency."""
    x = noise(seconds) if source is None else source
    f, t, z = signal.stft(x, RATE, nperseg=1024, noverlap=768)
    t = np.clip(t, 0, seconds * .999)
    return signal.istft(z * gain(t[None, :], f[:, None] + 1), RATE, nperseg=1024, noverlap=768)[1][:len(x)]


def hump(f, centre, octaves):
    """A soft band around a centre that may move."""
    return np.exp(-(np.log2(f / centre) / octaves) ** 2)


def mix(seconds, *layers):
    """Lays (start, gain, sound) over each other; the gain is that of the sound's peak."""
    out = np.zeros(length(seconds))
    for start, gain, sound in layers:
        a = length(start)
        sound = sound[:max(0, len(out) - a)]
        out[a:a + len(sound)] += gain * level(sound)
    return close(out)


def level(x):
    return x / (np.abs(x).max() + 1e-12)


# ---- rooms ----
#          seconds to die away: low, middle, high   before the first echo, ms
ROOMS = {
    "box":    (.25, .22, .12, 3),
    "parlour": (1.0, .9, .45, 12),
    "hall":   (2.3, 2.0, .9, 22),
    "cellar": (3.4, 2.6, .8, 30),
    "open":   (1.4, 1.5, .9, 35),
    "ice":    (3.2, 3.4, 2.0, 28),
}


def room(name, channels=1):
    """The answer of a room to a clap, made of noise that dies band by band."""
    low, middle, high, gap = ROOMS[name]
    n = length(max(low, middle, high) * 1.1)
    t = np.arange(n) / RATE
    out = []
    for _ in range(channels):
        x = rng.standard_normal(n)
        bands = band(x, high=350), band(x, 350, 2800), band(x, low=2800)
        tail = sum(b * np.exp(-6.91 * t / s) for b, s in zip(bands, (low, middle, high)))
        tail = band(tail * np.minimum(1, t / .02 + .15), 90, 9000, 1)
        for echo in rng.uniform(0, .045, 7):
            tail[length(echo)] += rng.choice((-1, 1)) * 3 * np.exp(-echo * 30)
        out.append(np.concatenate([np.zeros(length(gap / 1000)), tail / np.sqrt((tail ** 2).sum())]))
    return np.array(out)


def inside(x, name, wet=.25, tail=.6):
    """Places an effect in a room."""
    x = np.concatenate([x, np.zeros(length(tail))])
    return x + wet * signal.fftconvolve(x, room(name)[0])[:len(x)]


# ---- loudness ----
def swell(x, seconds=.004):
    """How strong the sound is from moment to moment, without the wave itself."""
    n = length(seconds)
    return ndimage.uniform_filter1d(ndimage.maximum_filter1d(np.abs(x), 2 * n + 1), 2 * n + 1)


def weighted(x):
    """The ear's weighting of broadcast loudness (BS.1770)."""
    k, q, vh = np.tan(np.pi * 1681.97 / RATE), .70718, 10 ** (4 / 20)
    vb, a0 = vh ** .49967, 1 + k / q + k * k
    x = signal.lfilter([(vh + vb * k / q + k * k) / a0, 2 * (k * k - vh) / a0, (vh - vb * k / q + k * k) / a0],
                       [1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0], x)
    k, q = np.tan(np.pi * 38.135 / RATE), .50033
    a0 = 1 + k / q + k * k
    return signal.lfilter([1, -2, 1], [1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0], x)


def moments(x, window, step=4):
    """The weighted power of every window of (channels, samples)."""
    x = np.atleast_2d(x)
    n = min(length(window), x.shape[1])
    power = np.cumsum(np.pad((weighted(x) ** 2).sum(0), (1, 0)))
    return (power[n:] - power[:-n])[::n // step] / n + 1e-12


def lufs(power):
    return -.691 + 10 * np.log10(power)


def loudness(x):
    """Integrated loudness: quiet passages don't count."""
    blocks = moments(x, .4)
    return lufs(blocks[lufs(blocks) > max(-70, lufs(blocks[lufs(blocks) > -70].mean()) - 10)].mean())


def presence(x, window=.4, share=.2):
    """How loud the stronger moments are: what one notices of a player, or of a short effect."""
    blocks = np.sort(moments(x, window, 16))
    blocks = blocks[blocks > blocks[-1] / 300]
    return lufs(blocks[-max(1, int(share * len(blocks))):].mean())


def save(x, path, quality, peak=None):
    """Writes (channels, samples) or a mono array as Ogg Vorbis below the sound folder; `peak` holds for what is decoded."""
    path = HOME / path
    path.parent.mkdir(exist_ok=True)
    for _ in range(3 if peak else 1):
        with tempfile.NamedTemporaryFile(suffix=".wav") as wav:
            wavfile.write(wav.name, RATE, np.round(np.atleast_2d(x).T * 32767).astype(np.int16))
            subprocess.run(["oggenc", "-Q", "-s", "1", "-q", str(quality), "-o", path, wav.name], check=True)
        if peak:
            x = x * peak / np.abs(soundfile.read(path)[0]).max()


# ---- pitch ----
def midi(name):
    """a4 -> 69; flats and sharps as in eb5, c#5."""
    step = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}[name[0]]
    return 12 * int(name[-1]) + 12 + step + name[1:-1].count("#") - name[1:-1].count("b")


def hertz(name):
    return 440 * 2 ** ((midi(name) - 69) / 12)
