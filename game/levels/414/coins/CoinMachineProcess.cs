using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414.CoinProcess;

/// <summary>The machine's mouth, once it is paid: a worry is chosen, the lever takes it. Two of the three give a coin back, one only a button.</summary>
public sealed class CoinMachineProcess : PuzzleFamily
{
    public List<Button> Buttons = [];

    /// <summary>For each button what shows that it is chosen, and what lies over it when its worry is gone.</summary>
    [AsLongAs(nameof(Buttons))] public List<SceneObject> Glow = [];
    [AsLongAs(nameof(Buttons))] public List<SceneObject> Block = [];

    public required Button LeverButton;

    /// <summary>What comes back for the worry that wasn't worth a coin.</summary>
    public required SceneObject DummyCoin;

    public required LevelManager_414 levelManager;

    public int SelectedID { get; private set; } = -1;

    protected override bool IsSolved => levelManager.AreCoinsBack;
    protected override float EndSeconds => 0.5f;

    protected override void SetUp()
    {
        foreach (var (place, button) in Buttons.Index()) Bind(button, () => OnClickButton(place));
        Bind(LeverButton, OnClickLever);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowState();
    }

    protected override void SetBack() => ShowState();
    protected override void LayOutSolved() => ShowState();

    void ShowState()
    {
        SelectedID = -1;
        foreach (var glow in Glow) glow.Hide();
        foreach (var (place, block) in Block.Index())
        {
            block.Shown = levelManager.IsWorryTaken(place);
            Buttons[place].Object.Shown = !block.Shown;
        }
        LeverButton.Object.Hide();
    }

    public void OnClickButton(int ID)
    {
        if (!MayAct() || !levelManager.canPlayCoinProcess) return;
        Sound(PuzzleSound.Press);
        SelectedID = ID;
        Glow.ShowOnly(ID);
        LeverButton.Object.Show();
    }

    public void OnClickLever()
    {
        if (!MayAct() || !levelManager.canPlayCoinProcess || SelectedID == -1) return;
        Sound(PuzzleSound.Move);
        levelManager.Do($"CoinProcess{SelectedID}");
        ShowState();
    }

    public void OnCollectDummyCoin()
    {
        DummyCoin.Hide();
        BaseLevelManager.ShowAlphaText("L414_Dud");
    }
}
