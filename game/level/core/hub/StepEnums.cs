namespace Zeza_Common;

/// <summary>What follows when a close-up or a step is finished.</summary>
public enum DoNextOnComplete { Nothing, CloseZS, OpenZS, CloseIP, OpenIP, CanDoNextAnim }

/// <summary>The kind of place that a hint points to.</summary>
public enum HintType { Nothing, BG, ZoomShot, Inventory, InnerPanel, DirectCollect, Solving, Custom }

/// <summary>What starts a step of an animation.</summary>
public enum AnimationTriggerType { Automatic, Clicking, DragDrop }

/// <summary>How an object answers a click.</summary>
public enum InteractionType { Nothing, DoShakeRotation, DoShakeScale, DoShakePosition, DoFadeInFadeOut, DoScale, DoPunchScale }
