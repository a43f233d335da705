using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A list that the games service is asked for: while it waits, when it is empty and when it fails it says so.</summary>
public sealed class Showcase : Component
{
    public required ScrollView View;
    public required SceneObject Waiting;
    public required LocalizeText Note;
    public required Button Again;

    /// <summary>On the plate of the prize.</summary>
    public required Label Sum;

    /// <summary>Above the prize.</summary>
    public required Label Remark;

    Action? load;
    int asked;

    /// <summary>Holds the rows.</summary>
    public SceneObject Rows => View.Content!;

    protected override void OnCreated() => Again.OnClick.Add(() => load?.Invoke());

    /// <param name="show">Makes the rows.</param>
    /// <param name="emptyKey">What is said when it makes none.</param>
    public void Load<T>(Func<Task<T>> ask, Action<T> show, string emptyKey)
    {
        load = () => Log.Watch(Fill(++asked), "Showing a list");
        load();

        async Task Fill(int turn)
        {
            foreach (var row in Rows.Children.ToList()) row.DestroyNow();
            Sum.Text = "";
            Say("Board_Waiting", waiting: true);
            try
            {
                var answer = await ask();
                if (this == null || turn != asked) return;
                show(answer);
                Say(Rows.Children.Count == 0 ? emptyKey : "");
                Rows.Get<Layout>()!.Arrange();
                View.VerticalPlace = 1;
            }
            catch (HttpRequestException)
            {
                if (this != null && turn == asked) Say("Board_Failed", failed: true);
            }
        }
    }

    void Say(string key, bool waiting = false, bool failed = false)
    {
        Note.LocalizationKey = key;
        Note.Object.Shown = key != "";
        Waiting.Shown = waiting;
        Again.Object.Shown = failed;
    }
}
