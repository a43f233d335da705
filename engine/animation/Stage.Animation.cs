namespace Zeza.Engine;

public sealed partial class Stage
{
    public Tweens Tweens => field ??= new Tweens(Time);

    // The second list is what is walked: clips show and hide objects with animators of their own.
    readonly List<Animator> advancing = [];

    internal List<Animator> Animators { get; } = [];

    void Animate()
    {
        Tweens.Advance();
        advancing.Clear();
        advancing.AddRange(Animators);
        foreach (var animator in advancing) Guard.Run(animator, static one => one.Advance());
    }
}
