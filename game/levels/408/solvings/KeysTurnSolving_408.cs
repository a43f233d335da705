/*
 * Runs a puzzle of keys that each cycle through signs. Turning a key plays its swing and then
 * moves it to the next sign; pressing a sign's button lights it if its key shows that sign at the
 * moment. The glow objects hold the progress, so the solved test, the reset and the skipped layout
 * all work on that one state.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>The two keys of the cupboard: turn them, and press each sign while its key shows it, until all are lit.</summary>
public sealed class KeysTurnSolving_408 : PuzzleFamily
{
    const float Turn = -35, TurnSeconds = 0.2f, BackSeconds = 0.1f;

    /// <summary>First the right key, then the left one.</summary>
    public List<KeyTurnList> keyTurnLists = [];

    private protected override (string, string) Effects => ("button", "key_turns");

    protected override bool BeginsAnew => true;
    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0.7f;

    IEnumerable<SymbleClick> Signs => keyTurnLists.SelectMany(key => key.keyClicks);

    protected override bool IsSolved => Signs.All(sign => sign.isSelected);

    protected override void SetUp()
    {
        foreach (var key in keyTurnLists)
        {
            Bind(key.Button, () => TurnKey(key));
            foreach (var sign in key.keyClicks) Bind(sign.Button, () => Press(key, sign));
        }
    }

    protected override void SetBack() => LayOut(lit: false);
    protected override void LayOutSolved() => LayOut(lit: true);

    void LayOut(bool lit)
    {
        keyTurnLists.ForEach(key => key.Show(0));
        foreach (var sign in Signs) sign.isSelected = lit;
    }

    void TurnKey(KeyTurnList key)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        Play(Bring(key));
    }

    IEnumerator Bring(KeyTurnList key)
    {
        var thing = key.Button.Object;
        yield return thing.TurnTo(Turn, TurnSeconds);
        yield return thing.TurnTo(0, BackSeconds);
        // Advances after the swing, not before it. Show takes the remainder, so with four signs 3
        // + 1 gives 0 again.
        key.Show(key.currentDisplayId + 1);
    }

    void Press(KeyTurnList key, SymbleClick sign)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        // The or-assignment keeps a lit sign lit: after a match at 2, a press while the key shows
        // 3 changes nothing.
        sign.isSelected |= key.currentDisplayId == sign.id;
        Settle();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // Show keeps the shown place below the count, so a sign outside that range could never be
        // lit.
        foreach (var key in keyTurnLists)
            foreach (var sign in key.keyClicks.Where(sign => sign.id < 0 || sign.id >= key.symbles.Count)) yield return $"no key shows the sign {sign.id}";
    }
}
