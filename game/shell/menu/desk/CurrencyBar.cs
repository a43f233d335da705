using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A row of the player's balances; each opens the store on its tab.</summary>
public sealed class CurrencyBar : ListeningComponent
{
    /// <summary>One balance.</summary>
    public sealed class Counter
    {
        public Currency Of;
        public required Button Button;

        /// <summary>Who comes with less doesn't see it before the menu is opened anew.</summary>
        public int From;

        /// <summary>It also goes when the balance falls below that.</summary>
        public bool Leaves;
    }

    public required MainMenuPage Hub;
    public List<Counter> Counters = [];

    /// <summary>A longer row is made smaller.</summary>
    public float Widest = float.PositiveInfinity;

    bool hasStarted;

    protected override void OnCreated()
    {
        foreach (var counter in Counters)
        {
            counter.Button.OnClick.Add(() => Hub.OpenStorePage(counter.Of.Tab()));
            CounterTag.Hang(counter.Button.Object, counter.Of);
        }
    }

    protected override void OnShown() => Follow(UpdateUi);

    protected override void OnStarted() => hasStarted = true;

    void UpdateUi()
    {
        foreach (var counter in Counters)
        {
            int balance = Game.Balance(counter.Of);
            counter.Button.Label!.Text = $"{balance}";
            if (balance < counter.From && (counter.Leaves || !hasStarted)) counter.Button.Object.Hide();
        }
        Get<Layout>()?.Arrange();
        Object.Scale = Vec.One * MathF.Min(1, Widest / Object.Size.X);
    }
}
