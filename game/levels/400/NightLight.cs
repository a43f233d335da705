using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The wardens' lamp: its switch leads through three colours into the dark, and the same way back.</summary>
public sealed class NightLight : Component
{
    int count;
    Tween? change;

    public required Picture lights;
    public Colour firstColor, secondColor, thirdColor;

    public void PlaywithLighy()
    {
        Colour[] round = [firstColor, secondColor, thirdColor, Colour.Black, thirdColor, secondColor, firstColor, Colour.White];
        change?.Kill();
        change = this.Tween(() => lights.Colour, now => lights.Colour = now, round[count], 0.5f);
        count = (count + 1) % round.Length;
    }
}
