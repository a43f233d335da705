using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keeps an object hidden for good: what was taken or used up doesn't come back, whoever shows it.</summary>
sealed class StaysAway : Component
{
    public static void Put(SceneObject thing)
    {
        thing.Hide();
        if (thing.Get<StaysAway>() is null) thing.Add<StaysAway>();
    }

    protected override void OnEnabled() => Object.Hide();
}
