using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>What is heard of the quilt; the source beside it has a clip for each kind.</summary>
public sealed class Sound : Component
{
    public enum Others { Select, OnBoard, OnBottom, Replay, Complete, Hint }

    public void Play(Others kind) => Get<SoundSource>()?.PlayOneShot((int)kind);
}
