/*
 * Runs conversations of the cut-scene kind and the chat-box kind on a small stage and checks their
 * lines, buttons, voices, saved keys and hold on the film. CutScene and ChatBox each build a
 * dialogue with the same two conversations, filled by Fill, which share one line of text, one
 * voice and one film. Tests start them with PlayDialogue or TellNext and let time pass with
 * run.Play. The events of a conversation are noted in a log that run.Tell returns, while
 * ActivityRun.Keys holds the saved keys in order. Remarks and speech bubbles are tested on the
 * same stage at the end.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_396.CutScene;

namespace Zeza.Tests;

/// <summary>Conversations of three lines, 0, and of one, 1; each line lasts a second.</summary>
public sealed class DialogueTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so stage, log and film are not shared between
    /// cases.
    /// </summary>
    readonly ActivityRun run = new();
    readonly AudioManager voice;
    readonly LocalizeText line, speaker;
    readonly Animator film;
    readonly Button next;

    public DialogueTests()
    {
        // Inside the lambda, voice is the new manager and not the field, which has no value until
        // Put returns.
        voice = run.Put<AudioManager>(voice => voice.audioSource = voice.Object.Add<SoundSource>());
        line = run.Thing("line").Add<LocalizeText>();
        speaker = run.Thing("speaker").Add<LocalizeText>();
        next = run.Button("next");
        // The film stands in "still" as long as no trigger has run; "on" is the name the
        // conversations use as their trigger.
        film = run.Put<Animator>(film => film.Clips = [new AnimationClip { Name = "still" }, new AnimationClip { Name = "on" }]);
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Gives a conversation its texts, voices of one second, the shared film and its notes. It
    /// returns the same type it was given, so the callers can put the result straight into their
    /// typed lists.
    /// </summary>
    T Fill<T>(T talk, int lines) where T : Conversation
    {
        talk.texts = [.. Enumerable.Range(1, lines).Select(i => $"line {i}")];
        talk.dilogueAudios = [.. talk.texts.Select(text => Clip.Made(text, 1, () => []))];
        (talk.canUseAnimator, talk.cutsceneAnimator) = (true, film);
        // Notes carry the number of lines, not the place in the list: "3 begun" is conversation 0
        // and "1 begun" is conversation 1.
        run.Note($"{lines} begun", talk.onTextStart);
        run.Note($"{lines} told", talk.onTextCompleted);
        return talk;
    }

    /// <summary>
    /// Turns two protected settings of the dialogue into constructor arguments, so one class serves
    /// for each combination a test wants.
    /// </summary>
    sealed class Variant(bool closeOnlyHides, CutsceneSteering steering) : CutsceneDialogue
    {
        protected override bool CloseOnlyHides => closeOnlyHides;
        protected override CutsceneSteering Steering => steering;
    }

    /// <summary>
    /// A script whose step "Ask" holds conversation 0 until the key "0 ended" is saved, and whose
    /// step "Cut" ends the dialogue. Dialogue must be set before Steps is read.
    /// </summary>
    sealed class Talker : LevelScript
    {
        public CutsceneDialogue Dialogue = null!;

        protected override Step[] Steps => [Talk("Ask", "asked", Dialogue, 0, until: "0 ended"), Step("Cut", [EndDialogue(Dialogue)])];
    }

    /// <summary>
    /// Builds the dialogue with a panel, three buttons and a hidden face for each line. Entry i of
    /// saveData belongs to conversation i, so both lists must keep the same order.
    /// </summary>
    CutsceneDialogue CutScene(bool closeOnlyHides = false, CutsceneSteering steering = CutsceneSteering.TriggersAtEnd)
    {
        CutsceneConversation Talk(int lines) => Fill(new CutsceneConversation
        {
            characterText = [.. Enumerable.Repeat("PELL", lines)],
            characterObjects = [.. Enumerable.Range(0, lines).Select(i => run.Thing($"face {i}", shown: false))],
            triggerName = "on",
        }, lines);
        var dialogue = new Variant(closeOnlyHides, steering)
        {
            audioManager = voice, BaseLevelManager = run.Hub, dialoguePanel = Panel(),
            nextBtn = next, skipBtn = run.Button("skip"), closeBtn = run.Button("close"), CharName = speaker, Dialog = line,
            dialogueList = [Talk(3), Talk(1)],
            saveData = [new() { startString = "0 began", endString = "0 ended" }, new() { startString = "1 began", endString = "1 ended" }],
        };
        dialogue.closeBtn!.Object.Hide();
        run.Thing("dialogue").Add(dialogue);
        // A short run after adding gives the dialogue its first frames before a test speaks to it.
        run.Play(0.1f);
        return dialogue;
    }

    /// <summary>
    /// The panel's escape key is the next button, so that button must exist before this is called;
    /// the constructor sees to it.
    /// </summary>
    SceneObject Panel()
    {
        var panel = run.Thing("panel", shown: false);
        panel.Add<PageKeys>().Escape = next;
        return panel;
    }

    /// <summary>
    /// Each conversation has its own box here, but both write into the same line, so a test must
    /// look at the boxes to tell which one is open.
    /// </summary>
    DialogueManager_369 ChatBox()
    {
        ChatBoxConversation Talk(int lines) => Fill(new ChatBoxConversation { chatBoxPanel = run.Thing($"box of {lines}", shown: false), Dialog = line }, lines);
        var dialogue = new DialogueManager_369 { audioManager = voice, dialogueList = [Talk(3), Talk(1)] };
        run.Thing("dialogue").Add(dialogue);
        return dialogue;
    }

    [Fact]
    public void Each_line_of_a_cut_scene_lasts_as_long_as_its_voice()
    {
        var dialogue = CutScene();
        dialogue.PlayDialogue(0);
        var faces = dialogue.dialogueList[0].characterObjects;
        for (int i = 0; i < 3; i++)
        {
            // Looks are taken in the middle of a line, at 0.5, 1.5 and 2.5 seconds, so that small
            // steps of time cannot shift them into a neighbouring line.
            run.Play(0.5f);
            Assert.Equal($"line {i + 1}", line.LocalizationKey);
            Assert.Equal("PELL", speaker.LocalizationKey);
            Assert.Equal(faces[i], Assert.Single(faces, face => face!.Shown));
            // Skip shows during the first two lines and close takes its place for the last one.
            Assert.Equal((i < 2, i == 2), (dialogue.skipBtn!.Object.Shown, dialogue.closeBtn!.Object.Shown));
            Assert.True(dialogue.dialoguePanel!.Get<PageKeys>()!.Escape!.Object.Shown);
            Assert.Equal(["0 began"], ActivityRun.Keys);
            run.Play(0.5f);
        }
        // The extra tenth carries the time safely past the end of the third line at 3 seconds.
        run.Play(0.1f);
        Assert.NoneTrue(dialogue.started, dialogue.dialoguePanel!.Shown, faces.Exists(face => face!.Shown));
        Assert.Equal(["0 began", "0 ended"], ActivityRun.Keys);
        Assert.Equal("3 begun, 3 told", run.Tell());
        Assert.Equal("on", film.State?.Name);

        dialogue.PlayDialogue(0);
        Assert.Equal((false, true), (dialogue.skipBtn!.Object.Shown, dialogue.closeBtn!.Object.Shown)); // from its first line on
    }

    [Fact]
    public void A_tap_leads_to_the_next_line_of_a_bubble()
    {
        var dialogue = ChatBox();
        dialogue.PlayDialogue(0);
        foreach (var said in (string[])["line 1", "line 2", "line 3"])
        {
            Assert.Equal((said, true), (line.LocalizationKey, dialogue.started));
            // The point is no button, a tap on the stage is enough. Only a tenth of a second
            // passes for each line, so the next one cannot have come by itself.
            run.Stage.Pointer.Press(new Vec(300, 300));
            run.Stage.Pointer.Release(new Vec(300, 300));
            run.Play(0.1f);
        }
        Assert.False(dialogue.started);
    }

    [Fact]
    public void The_music_gives_way_only_to_a_conversation_that_asks_for_it()
    {
        var music = run.Put<AudioManager>(music => (music.audioSource, music.IsMusic) = (music.Object.Add<SoundSource>(), true));
        // The music is registered with the hub, while the voice is not, since turning down the
        // sound is meant for the music.
        run.Hub.BGAudioManagers.Add(music);
        var dialogue = CutScene();
        dialogue.PlayDialogue(0);
        // Conversation 0 has no call of soundReduse among its events, so the volume stays at 1.
        // Conversation 1 gets both calls below and halves it until it ends.
        Assert.Equal(1, music.audioSource!.Volume);
        dialogue.Skip();
        dialogue.dialogueList[1].onTextStart.Add(dialogue.soundReduse);
        dialogue.dialogueList[1].onTextCompleted.Add(dialogue.SoundReset);
        dialogue.PlayDialogue(1);
        Assert.Equal(0.5f, music.audioSource.Volume);
        dialogue.Skip();
        Assert.Equal(1, music.audioSource.Volume);
    }

    [Fact]
    public void Lines_have_voices_if_the_player_wanted_them_when_the_speaker_was_switched_on()
    {
        voice.IsVoiceOver = true;
        var dialogue = CutScene();
        foreach (bool wanted in new[] { false, true })
        {
            DataManager.Instance.gameData.IsVoiceOverOn = wanted;
            // Switching the speaker off makes PlayDialogue switch it on anew and take over the
            // wish of that moment.
            voice.On = false;
            dialogue.PlayDialogue(0);
            // The wish is turned round while the talk runs. Neither the current line nor the next
            // may follow it until the speaker is switched on again.
            DataManager.Instance.gameData.IsVoiceOverOn = !wanted;
            Assert.Equal(wanted, voice.audioSource!.IsPlaying);
            dialogue.NextLine();
            Assert.Equal(wanted, voice.audioSource.IsPlaying);
            dialogue.Skip();
        }
    }

    [Fact]
    public void Who_goes_on_just_as_a_line_has_ended_by_itself_misses_no_other_line()
    {
        var dialogue = CutScene();
        dialogue.PlayDialogue(0);
        run.Play(1.2f);
        dialogue.NextLine();
        Assert.Equal("line 2", line.LocalizationKey);
        run.Play(0.5f);
        dialogue.NextLine();
        Assert.Equal("line 3", line.LocalizationKey);
    }

    [Fact]
    public void A_conversation_that_runs_stays_the_one_it_is()
    {
        var dialogue = CutScene();
        dialogue.PlayDialogue(0);
        // None of these three steps may disturb conversation 0: a second start, a count changed
        // from outside, and enabling the dialogue again. At 1.5 seconds it is still at its own
        // second line.
        dialogue.PlayDialogue(1);
        dialogue.currentCount = 1;
        dialogue.EnableDialogue();
        run.Play(1.5f);
        Assert.Equal("line 2", line.LocalizationKey);
        dialogue.skipBtn!.Click();
        Assert.Equal(["0 began", "0 ended"], ActivityRun.Keys);
        // A second click finds nothing running and must add neither a key nor a note, even after
        // three more seconds.
        dialogue.skipBtn!.Click();
        run.Play(3);
        Assert.Equal("3 begun, 3 told", run.Tell());

        dialogue.PlayDialogue(0); // again from its first line
        Assert.Equal("line 1", line.LocalizationKey);
    }

    [Fact]
    public void What_the_story_needs_and_a_cut_scene_come_after_the_conversation_that_runs()
    {
        var dialogue = ChatBox();
        // Neither conversation belongs to a cut scene at first, so PlayDialogue(1) is dropped
        // while conversation 0 runs, and the log shows nothing of it.
        var (first, second) = (dialogue.dialogueList[0], dialogue.dialogueList[1]);
        (first.canUseAnimator, second.canUseAnimator) = (false, false);
        dialogue.PlayDialogue(0);
        dialogue.PlayDialogue(1);
        dialogue.Skip();
        // Tell also empties the log, so each round of the loop below is compared from a fresh
        // start.
        Assert.Equal((false, "3 begun, 3 told"), (dialogue.started, run.Tell()));

        foreach (bool inCutScene in new[] { false, true })
        {
            // For a cut scene plain PlayDialogue is enough to wait in line; otherwise TellNext is
            // needed.
            second.canUseAnimator = inCutScene;
            dialogue.PlayDialogue(0);
            if (inCutScene) dialogue.PlayDialogue(1);
            else dialogue.TellNext(1);
            // Asking again for a conversation that already waits must not make it come twice, so
            // the log holds "1 begun" just once.
            dialogue.TellNext(1);
            // The film already stands still while its conversation waits, though the one now
            // running leaves the film alone.
            Assert.Equal(("line 1", inCutScene ? 0 : 1, true), (line.LocalizationKey, film.Speed, first.chatBoxPanel.Shown));
            run.Play(3.1f);
            Assert.Equal((false, true), (first.chatBoxPanel.Shown, second.chatBoxPanel.Shown));
            run.Play(1);
            Assert.Equal((false, 1f, "3 begun, 3 told, 1 begun, 1 told"), (dialogue.started, film.Speed, run.Tell()));
        }
    }

    [Fact]
    public void The_clips_of_a_cut_scene_begin_talks_and_tell_the_scene_and_the_script()
    {
        var calls = run.Put<Zeza_Common.Zeza_Level_411.CutSceneControl>(calls => (calls.dialogueManager, calls.LevelManager) = (ChatBox(), run.Put<Villa>(_ => { })));
        run.Note("answered", calls.onTrigger);
        run.Note("over", calls.onCutsceneEnd);
        // Starts conversation 1. No time passes in this test, so the log has "1 begun" but no "1
        // told".
        calls.Cutsceneshow(1);
        calls.OnTrigger();
        calls.OnCutsceneFinish();
        calls.Startcutscene();
        calls.LevelCompleted();
        Assert.Equal("1 begun, answered, over", run.Tell());
        Assert.Equal(["StartcutsceneCompleted", "Level16Completed"], ActivityRun.Keys);
    }

    sealed class Villa : LevelScript
    {
        /// <summary>
        /// Both strings become steps of the script, and their names are the keys expected in the
        /// record.
        /// </summary>
        protected override Step[] Steps => ["StartcutsceneCompleted", "Level16Completed"];
    }

    [Fact]
    public void Nobody_begins_to_speak_while_somebody_else_does()
    {
        run.Hub.AlphaTextManager = run.Put<AlphaTextManager>(_ => { });
        // Two separate dialogues on one stage: the sheet is asked to speak during the box's only
        // line and has to wait unseen until it is over.
        var (box, sheet) = (ChatBox(), CutScene());
        box.PlayDialogue(1);
        sheet.PlayDialogue(1);
        Assert.Equal((true, false), (box.dialogueList[1].chatBoxPanel.Shown, sheet.dialoguePanel!.Shown));
        run.Play(1.1f);
        Assert.Equal((false, true), (box.dialogueList[1].chatBoxPanel.Shown, sheet.dialoguePanel!.Shown));
        run.Play(1.1f);
        Assert.Equal("1 begun, 1 told, 1 begun, 1 told", run.Tell());
    }

    [Fact]
    public void What_hears_of_an_end_may_begin_the_next_conversation()
    {
        var dialogue = CutScene();
        // The next conversation begins inside the end of the first. Whatever clears up after an
        // ending must therefore not close the panel or reset the count once this has run, and "0
        // ended" must be saved before "1 began".
        dialogue.dialogueList[0].onTextCompleted.Add(() => dialogue.PlayDialogue(1));
        dialogue.PlayDialogue(0);
        dialogue.Skip();
        Assert.True(dialogue is { started: true, currentCount: 1, dialoguePanel.Shown: true });
        run.Play(1.1f);
        Assert.Equal(["0 began", "0 ended", "1 began", "1 ended"], ActivityRun.Keys);
    }

    [Fact]
    public void A_close_button_that_only_hides_lets_the_last_line_take_its_time()
    {
        var dialogue = CutScene(closeOnlyHides: true);
        // Conversation 1 has a single line, so its first line is also the last; skip is still
        // shown, as close does not end the talk here.
        dialogue.PlayDialogue(1);
        Assert.True(dialogue.skipBtn!.Object.Shown);
        dialogue.closeBtn!.Click();
        Assert.True(dialogue is { started: true, dialoguePanel.Shown: false });
        run.Play(1.1f);
        Assert.Equal(["1 began", "1 ended"], ActivityRun.Keys);
    }

    [Fact]
    public void Without_a_close_button_skip_stays_for_the_last_line()
    {
        var dialogue = CutScene();
        // Taken away only after building, because CutScene itself hides this button. Skip must
        // then end the last line.
        dialogue.closeBtn = null;
        dialogue.PlayDialogue(1);
        Assert.True(dialogue.skipBtn!.Object.Shown);
        dialogue.skipBtn.Click();
        Assert.Equal(["1 began", "1 ended"], ActivityRun.Keys);
    }

    /// <summary>
    /// Speed is read while the line is spoken, state and faults after the skip. "-1" stands for no
    /// trigger: it is a fault only where the steering always triggers. StandsStill holds the film
    /// at 0 and does not use the trigger "on" at all.
    /// </summary>
    [Theory]
    [InlineData(CutsceneSteering.TriggersAtEnd, "-1", 1, "still", 0)]
    [InlineData(CutsceneSteering.StandsStill, "on", 0, "still", 0)]
    [InlineData(CutsceneSteering.AlwaysTriggers, "on", 1, "on", 0)]
    [InlineData(CutsceneSteering.AlwaysTriggers, "-1", 1, "still", 1)]
    public void Each_kind_of_dialogue_steers_its_cut_scene(CutsceneSteering steering, string trigger, float speed, string state, int faults)
    {
        var dialogue = CutScene(steering: steering);
        dialogue.dialogueList[1].triggerName = trigger;
        dialogue.PlayDialogue(1);
        Assert.Equal(speed, film.Speed);
        dialogue.Skip();
        // Check looks at the whole dialogue, but conversation 0 keeps a valid trigger, so a count
        // of 1 comes from the changed conversation.
        Assert.Equal((1f, state, faults), (film.Speed, film.State?.Name, dialogue.Check().Count()));
    }

    [Fact]
    public void A_talk_of_the_script_comes_again_until_it_has_ended()
    {
        var dialogue = CutScene();
        // Puts a new script on the same stage, as if the level were opened again with the record
        // it has by then.
        Talker Open() => run.Put<Talker>(script => (script.BaseLevelManager, script.Dialogue) = (run.Hub, dialogue));
        // "asked" is in the record but "0 ended" is not, so the talk has been begun and not
        // finished, and opening the script starts it again.
        run.Hub.AddCustomStringToSaveData("asked");
        var script = Open();
        Assert.True(dialogue.started);
        dialogue.dialogueList[0].onTextCompleted.Add(() => dialogue.PlayDialogue(1));
        // Ending conversation 0 begins conversation 1 through the event above, and the log shows
        // that this one is ended too. A script opened now finds "0 ended" and does not ask again.
        script.Do("Cut");
        Open().Do("Ask");
        Assert.False(dialogue.started);
        Assert.Equal("3 begun, 3 told, 1 begun, 1 told", run.Tell());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_cut_scene_stands_still_behind_a_chat_box(bool skipped)
    {
        var dialogue = ChatBox();
        dialogue.PlayDialogue(0);
        var box = dialogue.dialogueList[0].chatBoxPanel;
        run.Play(2.5f);
        Assert.Equal(("line 3", 0f, true), (line.LocalizationKey, film.Speed, box.Shown));
        dialogue.Object.Hide(); // it goes on
        // The talk ends either by the skip or by the time, as 2.5 and 0.6 seconds go past the
        // third line. In both cases the film must run again and the box close, although the
        // dialogue's object is hidden.
        if (skipped) dialogue.Skip();
        run.Play(0.6f);
        Assert.Equal((1f, false), (film.Speed, box.Shown));
        Assert.Equal("3 begun, 3 told", run.Tell());
    }

    /// <summary>
    /// The second row is a bubble mirrored from left to right, as its width is negative.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-0.9f, 0.9f)]
    public void A_bubble_has_an_upright_key_that_ends_what_is_said_in_it(float wide, float high)
    {
        var dialogue = ChatBox();
        var panel = dialogue.dialogueList[0].chatBoxPanel;
        var bubble = run.Stage.Content.Template("Level/Bubble").Copy(panel);
        bubble.Scale = new Vec(wide, high);
        run.Play(0.1f);
        dialogue.PlayDialogue(0);
        run.Play(1);
        var key = bubble.Find("page/skip")!;
        // Scale in the world includes that of the bubble, so the key has to undo the mirroring to
        // stay readable.
        Assert.True(key.WorldScale is { X: > 0, Y: > 0 });
        key.Get<Button>()!.Click();
        Assert.Equal((false, false, "3 begun, 3 told"), (dialogue.started, panel.Shown, run.Tell()));
    }

    [Fact]
    public void A_bubble_is_never_smaller_than_its_words()
    {
        var bubble = run.Stage.Content.Template("Level/Bubble").Copy(run.Thing("room"));
        var (paper, words) = (bubble.Find("page/scrap")!, bubble.Find("page/t-text")!);
        for (int frame = 0; frame < 30; frame++)
        {
            run.Stage.Frame();
            // Widths are compared in the world because paper and words may be scaled differently
            // while the bubble opens. Words that do not fit yet are allowed only while they are
            // fully transparent.
            float room = paper.Size.X * paper.WorldScale.X, needed = words.Size.X * words.WorldScale.X;
            Assert.True(words.Alpha == 0 || needed < room, $"{needed} in {room}, frame {frame}");
        }
    }

    /// <summary>
    /// The slip rests at -200 and moves aside by 410 to 210. A tap or spoken words at -200 send it
    /// there. With the tap at -200 and words at 210 neither place is free, and the slip stays at
    /// -200, over the tap. The last row expects the same for written words.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -200)]
    [InlineData(-200, 0, 210)]
    [InlineData(0, -200, 210)]
    [InlineData(-200, 210, -200)]
    [InlineData(-200, 210, -200, true)]
    public void A_remark_keeps_off_what_was_tapped_and_even_more_off_what_is_said_or_written(float tapped, float said, float remark, bool written = false)
    {
        var slip = run.Thing("slip", shown: false);
        (slip.At, slip.Size) = (new Vec(0, -200), new Vec(740, 88));
        var remarks = run.Put<AlphaTextManager>(texts =>
            (texts.AlphaTextObject, texts.TextCanvasGroup, texts.AlphaText, texts.AsideBy) = (slip, slip.Add<Group>(), slip.Add<LocalizeText>(), new Vec(0, 410)));
        run.Hub.AlphaTextManager = remarks;
        var words = written ? run.Put<ToBeRead>(_ => { }).Object : line.Object;
        (words.At, words.Size) = (new Vec(100, said), new Vec(344, 110));
        if (!written) ChatBox().PlayDialogue(0);
        // Only the position of the pointer counts as the place tapped; no press is needed.
        run.Stage.Pointer.Move(new Vec(0, tapped));
        run.Play(0.1f);

        remarks.ShowAlphaText("How dusty.");
        Assert.Equal(remark, slip.At.Y);
    }
}
