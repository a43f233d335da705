using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>A panel of the game's own that lights the stars of a level one by one. Our scene uses the shell's instead.</summary>
public sealed class LevelCompletedDialog : Component
{
    public required SoundManager Sounds;
    public required List<Picture> Stars;
    public required Image star, emptyStar;
    public float timeStep = 0.5f;

    public void ShowLevelCompletedDialog(int stars)
    {
        if (Object.Shown) return;
        Object.Show();
        foreach (var (index, place) in Stars.Index())
        {
            place.Image = emptyStar;
            if (index < stars) After(timeStep * index, () => Light(index));
        }
    }

    void Light(int index)
    {
        Stars[index].Image = star;
        Sounds.PlayStar(index);
        Stars[index].Get<Particles>()?.Play();
    }
}
