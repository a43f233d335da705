/*
 * Checks that the player's records survive damage, deletion and locks from outside. The
 * constructor fills a game with known belongings and restarts it twice, so each test starts from
 * sixteen files that are complete on disk. A test then harms or holds those files, either between
 * two runs or during one, and asks the belongings what is missing after the next start. Each test
 * has its own run, which is disposed at its end.
 */
using Orun_Plix;

namespace Zeza.Tests;

/// <summary>What other programs, a full disk or a power cut do to the player's files.</summary>
public sealed class KeptRecordsTests : IDisposable
{
    readonly GameRun run = new();
    readonly Belongings belongings;

    public KeptRecordsTests()
    {
        belongings = new Belongings(run);
        for (var start = 0; start < 2; start++) // so that each file has been written more than once
        {
            run.Play(0.1f);
            belongings.Save();
            run.CloseAndRestart();
        }
        Assert.Empty(belongings.Missing());
        Assert.Equal(16, belongings.Files.Length);
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Names without an arm of their own, such as "nonsense", give 64 bytes that climb by 37 and
    /// wrap at 256: 0, 37, 74 and so on, with 3 in the eighth place.
    /// </summary>
    static void Harm(string file, string how) => File.WriteAllBytes(file, how switch
    {
        "emptied" => [],
        "cut off" => File.ReadAllBytes(file)[..^5],
        "cut at a block" => File.ReadAllBytes(file)[..^16],
        _ => [.. Enumerable.Range(0, 64).Select(number => (byte)(number * 37))],
    });

    [Theory]
    [InlineData("emptied")]
    [InlineData("cut off")]
    [InlineData("cut at a block")]
    [InlineData("nonsense")]
    public void A_damaged_file_gives_way_to_its_last_good_copy(string how)
    {
        LoggedErrors.Expect("was damaged");
        run.CloseAndRestart(meanwhile: () => Array.ForEach(belongings.Files, file => Harm(file, how)));
        Assert.Empty(belongings.Missing());
        // Each damaged file must also be set aside under a new name, one for each of the sixteen,
        // and not just be replaced.
        Assert.Equal(16, Directory.GetFiles(run.DataFolder, "*.damaged1", SearchOption.AllDirectories).Length);

        run.Play(0.5f);
        run.KillAndRestart(inFrame: true);
        Assert.Empty(belongings.Missing());
    }

    [Theory]
    [InlineData("emptied")]
    [InlineData("cut off")]
    [InlineData("nonsense")]
    [InlineData("gone")]
    public void What_happens_to_the_files_while_he_plays_does_not_matter(string how)
    {
        run.Play(0.1f);
        Assert.Empty(belongings.Missing());
        // Waiting for the disk first keeps a late write from mending the harm that follows.
        run.PlayFor(run.Stage.Files.OnDisk);
        foreach (var file in belongings.Written)
            if (how == "gone") File.Delete(file);
            else Harm(file, how);
        Assert.Empty(belongings.Missing());
        belongings.Save();
        run.Stage.Frame();
        run.KillAndRestart(inFrame: true);
        Assert.Empty(belongings.Missing());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_another_program_holds_is_never_written_over(bool alsoFromRenaming)
    {
        LoggedErrors.Expect("Failed To Load");
        LoggedErrors.Expect("can't be read");
        LoggedErrors.Allow("couldn't be read, and isn't written over");
        Holder? holder = null;
        // The files are held only once the old game has closed, and stay held while the new one
        // starts and plays.
        run.CloseAndRestart(meanwhile: () => holder = new Holder(belongings.Files, alsoFromRenaming));
        Assert.Equal(16, belongings.Missing().Count()); // only the marks of finished clean-ups are made again
        run.Play(1.5f);
        run.Data.AddGoldCoinCount(1, -1);
        run.CloseAndRestart(meanwhile: holder!.Dispose);
        Assert.Empty(belongings.Missing());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_saved_while_another_program_holds_the_files_is_there_at_the_next_start(bool alsoFromRenaming)
    {
        run.Play(0.1f);
        run.PlayFor(run.Stage.Files.OnDisk);
        using (new Holder(belongings.Files, alsoFromRenaming))
        {
            run.Data.AddGoldCoinCount(23, -1);
            run.Play(0.5f);
            // Ends the game inside the using block, so the files are still held when it stops and
            // the 23 coins can't reach them by a late write.
            run.Stage.Dispose(); // killed
        }
        run.KillAndRestart(inFrame: true);
        Assert.Equal(7800, run.Data.GetGoldCoinCount());
    }
}
