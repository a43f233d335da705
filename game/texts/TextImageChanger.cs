using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows pictures with English words to those who chose English, and texts to everybody else.</summary>
public sealed class TextImageChanger : Component
{
    public List<SceneObject> Images = [];
    public List<SceneObject> Texts = [];

    protected override void OnEnabled() => SetImageText();

    public void SetImageText()
    {
        if (DataManager.Instance.Alive() is not { } player) return;
        bool english = player.gameData.currentLang == nameof(Languages.ENGLISH);
        foreach (var image in Images) image.Shown = english;
        foreach (var text in Texts) text.Shown = !english;
    }
}
