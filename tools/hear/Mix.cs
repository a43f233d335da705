/*
 * Turns what an Ear has gathered into a text of figures, worked out when ToString is called. The
 * ear's lists hold one loudness for each tenth of a second, and an index must mean the same moment
 * in all of them, since groups and places are paired by it. Over and OverAt compare groups, Leaps
 * and Rests scan for jumps and pauses, and Median condenses the values. Silence stands in the
 * lists as -70 LUFS, so the figures of a group leave out moments that aren't above Heard.
 */
using System.Globalization;
using System.Text;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>The figures of what an ear has heard: how loud the groups are, and how they stand to each other.</summary>
internal sealed class Mix(Ear ear)
{
    // In LUFS: from here on something plays at all, and somebody speaks rather than breathes.
    const double Heard = -55, Spoken = -32;

    /// <summary>In moments: an effect is at its loudest within half a second.</summary>
    const int Answer = Loudness.MomentsASecond / 2;

    /// <summary>In decibels, within half a second.</summary>
    const double Leap = 10;

    readonly List<double> music = ear.Groups[SoundGroup.Music].Moments, voices = ear.Groups[SoundGroup.Voices].Moments;
    readonly List<double> ambience = ear.Groups[SoundGroup.Ambience].Moments, effects = ear.Groups[SoundGroup.SFX].Moments;

    double Minutes => ear.Whole.Moments.Count / 60.0 / Loudness.MomentsASecond;

    public override string ToString()
    {
        var text = new StringBuilder();
        void Line(FormattableString line) => text.AppendLine(line.ToString(CultureInfo.InvariantCulture));

        Line($"\n{Minutes:0.0} minutes       median  loudest    heard");
        foreach (var (group, loudness) in ear.Groups)
        {
            // Long silence would otherwise drag the median towards -70. The last column tells the
            // share: 300 heard of 1200 are 25 %.
            var heard = loudness.Moments.Where(moment => moment > Heard).ToList();
            Line($"  {Ear.NameOf(group),-14}{Median(heard),10:0.0}{loudness.Loudest,9:0.0}{100.0 * heard.Count / loudness.Moments.Count,7:0} %");
        }
        Line($"  {"all",-14}{Median(ear.Whole.Moments),10:0.0}{ear.Whole.Loudest,9:0.0}   peak {ear.Peak.Decibels:0.0} dBTP, {Leaps() / Minutes:0.0} leaps a minute of over {Leap} dB");
        // For a sound that began at 2.37 s the strongest moment is sought at indices 23 to 27. The
        // figure is the median of the medians of each name.
        Line($"An effect stands {Median(OverAt(music)):0.0} dB over the music, {Median(OverAt(voices)):0.0} dB over a voice.");

        // A voice at -20 with music at -26 gives 6; below zero the music is louder.
        var talks = Over(voices, Spoken, music).ToList();
        if (talks.Count > 0) Line($"A voice stands {Median(talks):0.0} dB over the music, which is the louder one in {100.0 * talks.Count(over => over < 0) / talks.Count:0} % of {talks.Count / (double)Loudness.MomentsASecond:0} s.");

        // A place entered twice gets one line for both visits. Seconds are cut to whole ones: 47
        // moments print as 4.
        foreach (var place in ear.Places.Index().GroupBy(moment => moment.Item, moment => moment.Index))
            Line($"{place.Key} ({place.Count() / Loudness.MomentsASecond} s): {Room([.. place])}");

        foreach (var piece in ear.Sounds.Where(sound => sound.Group == SoundGroup.Music).CountBy(sound => sound.Name)) Line($"{piece.Key}: {piece.Value} times");
        if (Rests() is { Count: > 0 } rests) Line($"Rests between pieces, in seconds: {string.Join(", ", rests.Select(rest => rest.ToString("0", CultureInfo.InvariantCulture)))}");

        Line($"Effects, the loudest first:");
        // The start with the highest volume stands for its name, while the count takes in all
        // starts.
        var played = from sound in ear.Sounds
                     where sound.Group == SoundGroup.SFX
                     group sound by sound.Name into same
                     let loudest = same.MaxBy(sound => sound.Volume)!
                     orderby LoudnessOf(loudest) descending
                     select (same.Key, Times: same.Count(), Loudness: LoudnessOf(loudest));
        foreach (var (name, times, loudness) in played) Line($"  {loudness,6:0.0}  {name} ({times})");
        return text.ToString().TrimEnd();
    }

    /// <summary>
    /// Measures the clip at full volume and adds its playing volume in decibels, instead of scaling
    /// the samples. The level of the group doesn't enter.
    /// </summary>
    static double LoudnessOf(Begun sound) => Loudness.Peak(sound.Clip.Samples().Result) + Mixer.Decibels(sound.Volume);

    string Room(List<int> moments)
    {
        var playing = moments.Select(i => music[i]).Where(moment => moment > Heard).ToList();
        var sounding = moments.Select(i => ambience[i]).Where(moment => moment > Heard).ToList();
        // The half is rounded down, so 2 heard moments of 5 are enough.
        if (sounding.Count < moments.Count / 2) return "no ambience";
        return FormattableString.Invariant($"ambience {Median(sounding):0.0}") + (playing.Count == 0 ? "" : FormattableString.Invariant($", {Median(playing) - Median(sounding):0.0} dB under the music"));
    }

    /// <summary>By how much one group is louder than another while both are heard.</summary>
    static IEnumerable<double> Over(List<double> one, double atLeast, List<double> other) =>
        one.Zip(other).Where(moment => moment.First > atLeast && moment.Second > Heard).Select(moment => moment.First - moment.Second);

    /// <summary>By how much each effect's strongest moment is louder than another group just then; one that comes often counts no more than others.</summary>
    IEnumerable<double> OverAt(List<double> other) =>
        from sound in ear.Sounds
        where sound.Group == SoundGroup.SFX
        let first = (int)(sound.At * Loudness.MomentsASecond)
        where first + Answer <= effects.Count
        let loudest = Enumerable.Range(first, Answer).MaxBy(i => effects[i])
        where other[loudest] > Heard
        group effects[loudest] - other[loudest] by sound.Name into same
        select Median(same);

    int Leaps()
    {
        int leaps = 0;
        for (int i = 0; i + Answer < ear.Whole.Moments.Count; i++)
        {
            if (ear.Whole.Moments[i + Answer] - ear.Whole.Moments[i] <= Leap) continue;
            leaps++;
            // Together with the loop's own step this goes on six moments later, at 26 after a leap
            // at 20, so that one rise isn't counted again and again.
            i += Answer;
        }
        return leaps;
    }

    /// <summary>How long no music plays between two pieces, in seconds.</summary>
    List<double> Rests()
    {
        var rests = new List<double>();
        int since = -1;
        foreach (var (i, moment) in music.Index())
        {
            if (moment <= Heard) continue;
            // Heard moments at 40 and 70 give a rest of 3 s, while a gap of up to ten passes as
            // part of the piece. Silence before the first heard moment or after the last isn't a
            // rest.
            if (since >= 0 && i - since > Loudness.MomentsASecond) rests.Add((i - since) / (double)Loudness.MomentsASecond);
            since = i;
        }
        return rests;
    }

    /// <summary>
    /// Of an even count it takes the upper middle value: 3 of 1, 2, 3 and 4. Without values it
    /// gives NaN, which doesn't throw but is printed.
    /// </summary>
    static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted.Count > 0 ? sorted[sorted.Count / 2] : double.NaN;
    }
}
