using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level10;

/// <summary>A lamp of the shutter: it burns only in its own socket, and its beam has to be bent at each of its corners.</summary>
public sealed class PlayerMovement : ShutterPiece
{
    public required string correctID;
    public required SceneObject glowEffect;
    public required Beam lineRenderer;

    /// <summary>Where its beam has to be bent, in order.</summary>
    public List<Points> Corners = [];

    public bool IsLit => Cell == correctID;
}
