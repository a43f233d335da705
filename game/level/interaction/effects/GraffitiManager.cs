using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Small drawings on the walls that the player may collect.</summary>
public sealed class GraffitiManager : LevelPart
{
    const float PanelInside = 165, PanelOutside = -550;

    Tween? sliding;

    /// <summary>One for each drawing; a tap calls <see cref="OnClickGraffiti"/> with its place in the list.</summary>
    public List<Button> Graffiti = [];

    public SceneObject GraffitiCollectCanvas = null!;

    /// <summary>Tells how many are found; it slides in from the left edge of its parent.</summary>
    public SceneObject GraffitiPanel = null!;

    public Label CollectText = null!;
    public int collectCount;

    protected override void OnStarted()
    {
        Graffiti.ForEach(scribble => scribble.Discreet = true);
        foreach (int index in SaveManager.LevelData.graffitiCollected)
        {
            if (index < Graffiti.Count) Graffiti[index].Object.Hide();
            collectCount++;
        }
    }

    public void OnClickGraffiti(int index)
    {
        Graffiti[index].Object.Hide();
        SaveGraffitiData(index);
        collectCount++;
        OnGraffitiCollected();
    }

    public void SaveGraffitiData(int index)
    {
        if (SaveManager.LevelData.graffitiCollected.Contains(index)) return;
        SaveManager.LevelData.graffitiCollected.Add(index);
        BaseLevelManager.Save();
    }

    /// <summary>Shows for a moment how many are found.</summary>
    public void OnGraffitiCollected()
    {
        GraffitiCollectCanvas.Show();
        CollectText.Text = collectCount.ToString(CultureInfo.InvariantCulture);
        sliding?.Kill();
        sliding = GraffitiPanel.Sequence().Next(Slide(PanelInside)).Pause(2.5f).Next(Slide(PanelOutside)).Call(() => GraffitiCollectCanvas.Hide());
    }

    Tween Slide(float x) => GraffitiPanel.MoveLocalTo(new Vec(x, GraffitiPanel.At.Y), 1);

    public override IEnumerable<string> Check()
    {
        for (int i = 0; i < Graffiti.Count; i++)
            if (Graffiti[i].OnClick.Bound.Count == 0) yield return $"a tap on Graffiti {i} calls nothing; expected OnClickGraffiti({i})";
    }
}
