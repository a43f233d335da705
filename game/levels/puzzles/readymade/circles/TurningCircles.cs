using Zeza.Engine;
using Zeza_Common;

namespace ZezaCommon.Quilrane.Level06;

/// <summary>Circles that turn slowly, a twelfth at each tap, until all of them stand upright.</summary>
public sealed class Manager : TurnToTarget
{
    const float Twelfth = 30;

    public List<RotationCircle> winPos = [];

    /// <summary>Is switched on when it is won.</summary>
    public Animator? animator;

    public Manager() => TurnSeconds = 1;

    protected override float RestSeconds => 0.2f;
    protected override float EndSeconds => 0;

    protected override void SetUp()
    {
        Dials = winPos.ConvertAll(circle => new Dial { Part = circle.Object, Button = circle.Button, Step = Twelfth, Targets = [0] });
        base.SetUp();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        animator?.On = true;
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(winPos.Where(circle => circle.Object.Turn % Twelfth != 0).Select(circle => $"{circle.Object.Name} can never stand upright"));
}
