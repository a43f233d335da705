namespace Zeza.Engine;

public sealed partial class Stage
{
    public Tweens Tweens => field ??= new Tweens(Time);

    internal List<Animator> Animators { get; } = [];

    void Animate()
    {
        Tweens.Advance();
        foreach (var animator in Animators.ToArray()) animator.Advance();
    }
}
