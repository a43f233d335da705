using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One step of a scene animation: what starts it, which clip it plays, and what follows.</summary>
public sealed class AnimationType
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    public AnimationTriggerType AnimationTriggerType;

    /// <summary>The trigger that is set on the animator when the step starts.</summary>
    public string TriggerName = "";

    /// <summary>The clip that it leads to: the step lasts as long, and its end is the pose that stays. Left out, it is found by the trigger.</summary>
    public string AnimationClip = "";

    /// <summary>What is clicked to start a <see cref="AnimationTriggerType.Clicking"/> step.</summary>
    public Button? TriggerButton;

    /// <summary>The kind of item that has to be dropped to start a <see cref="AnimationTriggerType.DragDrop"/> step.</summary>
    public int InventoryUniqueID = -1;

    /// <summary>The text that a tap on the object shows, by its key.</summary>
    public string LocalizationText = "";

    // What may happen to the step now: it plays by itself, by its button, by a drop; its text is shown.
    public bool CanPlay;
    public bool CanShowText;
    public bool CanClick;
    public bool CanDragDrop;

    /// <summary>The step has been started.</summary>
    public bool IsDone;

    /// <summary>A tap shows one of several texts instead.</summary>
    public bool ShowMultipleText;
    public List<string> MultipleLocalizationText = [];

    /// <summary>What disappears and appears when the step is over.</summary>
    public InteractionState InteractionState = new();

    public SceneEvent OnStarted = new();
    public SceneEvent OnCompleted = new();

    /// <summary>Another item was dropped than the one the step waits for.</summary>
    public SceneEvent OnDroppedWrong = new();

    /// <summary>The clue that the step answers, or -1.</summary>
    public int HintUniqueID = -1;

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>The close-up or inner panel that is opened next.</summary>
    public int NextID = -1;

    /// <summary>How long what follows waits, in seconds.</summary>
    public float DelayTime;

    /// <summary>A tap asks for this text. The animation manager shows it for its own animations; others have to bind it.</summary>
    public SceneEvent<string> OnShowText = new();

    /// <summary>The step is over: the scene changes, and nothing starts it any more.</summary>
    public void SetCompletedState()
    {
        InteractionState.SetInteractionState();
        CanPlay = CanShowText = CanClick = CanDragDrop = false;
        TriggerButton.Alive()?.Discreet = true;
    }
}
