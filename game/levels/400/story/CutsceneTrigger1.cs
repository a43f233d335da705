using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>Does nothing; scenes may carry it.</summary>
public sealed class CutsceneTrigger1 : Component;
