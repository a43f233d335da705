/*
 * Checks clips that are spoken from text: how long they last, that they repeat exactly, and that
 * the speaker and the text are looked up when they are needed. The first tests make voices
 * directly from a line, the others load them by a key such as "voice:GREETING@guard", for which
 * TextOf supplies the text and a speakers.json in the scene's folder the speaker.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class VoiceTests
{
    /// <summary>The same sentence takes about as long to read everywhere.</summary>
    [Theory]
    [InlineData("I only find things. What people do with them is their business.")]
    [InlineData("Ich finde nur Dinge. Was die Leute damit machen, ist ihre Sache.")]
    [InlineData("Я только нахожу вещи. Что люди с ними делают, это их дело.")]
    [InlineData("أنا أجد الأشياء فقط. ما يفعله الناس بها هو شأنهم.")]
    [InlineData("मैं बस चीज़ें ढूँढता हूँ। लोग उनके साथ क्या करते हैं, यह उनका काम है।")]
    [InlineData("ฉันแค่หาของเจอ คนจะเอาไปทำอะไรก็เป็นเรื่องของเขา")]
    [InlineData("我只负责找东西。别人拿去做什么，是他们自己的事。")]
    [InlineData("私は物を見つけるだけです。それをどうするかは、持ち主の自由です。")]
    [InlineData("저는 물건을 찾을 뿐이에요. 사람들이 그걸로 뭘 하든 그건 그들의 일이죠.")]
    public async Task A_line_lasts_as_long_as_one_reads_it(string line)
    {
        var clip = Clip.Voice(line, new Speaker());
        Assert.InRange(clip.Length, MathF.Max(4, Reading.Seconds(line)), 8);
        // Twice the text needn't take exactly twice the time, so a range around it is allowed.
        Assert.InRange(Clip.Voice(line + " " + line, new Speaker()).Length, 1.6f * clip.Length, 2.1f * clip.Length);
        var sound = await clip.Samples();
        // The same line and speaker must give the same samples, sample for sample, so nothing in a
        // voice may be left to chance.
        Assert.Equal(sound, await Clip.Voice(line, new Speaker()).Samples());
        Assert.InRange(sound.Max(Math.Abs), 0.2f, 0.9f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("…")]
    [InlineData("<b></b> < ?!")]
    public async Task Where_nothing_is_said_there_is_a_short_silence(string line)
    {
        var clip = Clip.Voice(line, new Speaker(Rough: 1));
        Assert.Equal(2, clip.Length);
        Assert.All(await clip.Samples(), sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_scene_may_have_speakers_of_its_own()
    {
        using var stage = new TestStage();
        var sounds = stage.Stage.Sounds;
        sounds.TextOf = _ => "Good evening, and mind the step.";
        // Each call has a folder of its own, so the two tempos can't meet in one file. The length
        // is read before the folder is deleted.
        float LengthFor(float tempo)
        {
            var folder = Directory.CreateTempSubdirectory("zeza-speakers-");
            // Invariant writes 0.3 with a point in every culture; a comma would spoil the JSON.
            File.WriteAllText(Path.Combine(folder.FullName, "speakers.json"), FormattableString.Invariant($$"""{ "guard": { "Tempo": {{tempo}} } }"""));
            float length = sounds.Load("voice:GREETING@guard", folder.FullName).Length;
            folder.Delete(recursive: true);
            return length;
        }
        Assert.True(LengthFor(0.3f) > LengthFor(1));
    }

    [Fact]
    public void A_text_key_is_spoken_in_the_language_of_the_moment()
    {
        using var stage = new TestStage();
        var sounds = stage.Stage.Sounds;
        // Loaded before any text is set. The same clip is asked for its length after each change,
        // so it must follow the text and not keep the first answer.
        var clip = sounds.Load("voice:GREETING");
        sounds.TextOf = key => $"{key}: good evening, and mind the step.";
        float english = clip.Length;
        sounds.TextOf = _ => "Guten Abend, und geben Sie bitte auf die Stufe acht, sie ist höher, als sie aussieht.";
        Assert.True(clip.Length > english);
    }
}
