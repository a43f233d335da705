using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The map of a chapter: a path through the valley with a lamp for each level.</summary>
public sealed class NewLevelSelectionManager : ListeningComponent
{
    const float Step = 275, FirstX = 137;

    // How far below the top of the picture the path runs at the five marks of one length of land.
    static readonly float[] Depths = [574, 486, 592, 500, 588];
    static readonly Vec BesideMark = new(96, 30);

    /// <summary>The land that the chapters of a genre lie in, or some that have one of their own.</summary>
    public sealed class Weather
    {
        public List<ChaperCategory> Genres = [];
        public List<EnumLevelCategory> Chapters = [];

        /// <summary>Its lengths, in their order from the left; after the last comes the first again.</summary>
        public required List<Template> Land;
    }

    public required LevelSelectionManager LevelSelectionManager;
    public required ScrollView View;
    public required Template Mark;

    /// <summary>The first is also for all genres that none names.</summary>
    public required List<Weather> Weathers;

    /// <summary>Hold the lengths of land and the marks; their place is the middle of the map's left edge.</summary>
    public required SceneObject Lands, Marks;

    /// <summary>The hoarding behind the end of the path, there for who lets posters come unasked.</summary>
    public required SceneObject OtherPositionRectTransform;

    public required SceneObject Cat;

    readonly List<NewLevelSelect> LevelSelctionButtons = [];
    Chapter? shown;
    int come; // the level to which the map has moved by itself

    protected override void OnShown()
    {
        come = 0;
        Listen(Manager.consentCheck, ShowState);
        Follow(ShowState);
    }

    void ShowState() => AddState(Game.CurrentLevelCategory);

    public void AddState(EnumLevelCategory category)
    {
        var chapter = Chapter.All[(int)category];
        if (chapter != shown || OtherPositionRectTransform.Shown != UtilityData.MayAdvertise) LayOut(shown = chapter);
        var progress = Manager.levelData[category];
        int next = progress.CurrentLevel;
        foreach (var (i, mark) in LevelSelctionButtons.Index())
        {
            bool completed = progress.LevelCompleted[i] == UtilityData.COMPLETED_STATE;
            mark.NewUpdateLevels(completed ? UtilityData.COMPLETED_STATE : progress.LevelState[i], progress.LevelStars[i],
                mark.level == next);
        }
        var current = PlaceOf(Math.Clamp(next - chapter.FirstLevel, 0, LevelSelctionButtons.Count - 1));
        Cat.At = current + BesideMark;
        if (come == next) return; // Whoever looks at another part of the road stays there.
        come = next;
        View.Velocity = Vec.Zero;
        View.ScrollTo(new Vec(current.X - View.Object.Size.X / 2, 0));
    }

    void LayOut(Chapter chapter)
    {
        foreach (var old in Lands.Children.Concat(Marks.Children).ToList()) old.Destroy();
        LevelSelctionButtons.Clear();
        int levels = chapter.LevelCount;
        for (int i = 0; i < levels; i++)
        {
            var mark = Mark.Copy<NewLevelSelect>(Marks, copy =>
            {
                (copy.Name, copy.At) = ($"mark-{i + 1}", PlaceOf(i));
                copy.Get<NewLevelSelect>()!.SetUp(chapter, i, i + 1 < levels ? PlaceOf(i + 1) - PlaceOf(i) : null);
            });
            mark.btn.OnClick.Add(() => LevelSelectionManager.Select(mark.level));
            LevelSelctionButtons.Add(mark);
        }

        OtherPositionRectTransform.Shown = UtilityData.MayAdvertise;
        float hoarding = OtherPositionRectTransform.Shown ? OtherPositionRectTransform.Size.X : 0;
        float width = levels * Step + hoarding + Step / 2;
        View.Content!.Size = new Vec(width, View.Content.Size.Y);
        OtherPositionRectTransform.At = new Vec(levels * Step + hoarding / 2, OtherPositionRectTransform.At.Y);
        SpreadLand(chapter, width);
    }

    void SpreadLand(Chapter chapter, float width)
    {
        float length = Step * Depths.Length;
        var weather = Weathers.Find(weather => weather.Chapters.Contains(chapter.Category))
            ?? Weathers.Find(weather => weather.Genres.Contains(chapter.Genre))
            ?? Weathers[0];
        for (int i = 0; i * length < width; i++)
            weather.Land[i % weather.Land.Count].Copy(Lands).At = new Vec((i + 0.5f) * length, 0);
    }

    Vec PlaceOf(int index) => new(FirstX + index * Step, View.Object.Size.Y / 2 - Depths[index % Depths.Length]);
}
