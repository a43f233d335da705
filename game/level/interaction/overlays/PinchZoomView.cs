using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A picture larger than the screen: it is pulled about, and zoomed with two fingers, the wheel or a double tap.</summary>
public abstract class PinchZoomView : ScrollView, IPressable, IClickable, IHoverable
{
    const float WheelStep = 0.1f, NearAnEnd = 0.25f, SameZoom = 0.001f, DoubleTapSeconds = 0.5f, SamePlace = 100;

    float pinchDistance, pinchZoom;
    bool pinching, panBlocked, settling, tapped;
    Vec firstTap, lastTap;

    // The point of the content that keeps its place while the content grows.
    Vec centre;

    /// <summary>The range of the zoom, and the zoom that is wanted now.</summary>
    public float m_minZoom = 1, m_maxZoom = 2, m_currentZoom = 1;

    /// <summary>How fast the picture follows the wanted zoom.</summary>
    public float m_zoomLerpSpeed = 10;

    public bool m_canDoubleTapZoom;

    /// <summary>Where the content lies when nothing is zoomed.</summary>
    public Vec m_InitialBGPosition;

    /// <summary>Whether the player can zoom now: while the pointer is over the view, or two fingers are.</summary>
    public bool CanPinchZoom;

    public int DoubleTouchCount;

    /// <summary>Raised when the player begins to pinch, and in each frame in which the picture grows or shrinks.</summary>
    public SceneEvent OnPinchZoom = new();

    /// <summary>For screens without a pointer: only two fingers zoom.</summary>
    public bool bForMobile;

    protected PinchZoomView() => Horizontal = true;

    private protected abstract View? Camera { get; }

    public void OnPinchZoomInProcess() => OnPinchZoom.Raise();

    /// <summary>Undoes all zoom.</summary>
    public void RevertPinchZoom()
    {
        m_currentZoom = m_minZoom;
        centre = Velocity = Vec.Zero;
        if (Content.Alive() is not { } content) return;
        content.Scale = Vec.One;
        content.At = m_InitialBGPosition;
    }

    void IPressable.OnPress(PointerEvent e)
    {
        if (bForMobile) CanPinchZoom = e.Touches == 2;
    }

    void IHoverable.OnEnter(PointerEvent e) => CanPinchZoom |= !bForMobile;

    // A finger that is lifted leaves, too, but what it has begun isn't over: the picture still follows, and can be pulled again.
    void IHoverable.OnLeave(PointerEvent e) => CanPinchZoom &= bForMobile || e.Touch != 0;

    public override void OnWheel(PointerEvent e)
    {
        if (bForMobile || !CanPinchZoom) return;
        ZoomTo(m_currentZoom * (1 + e.Wheel * WheelStep));
        CentreOn(e.At);
    }

    void IClickable.OnClick(PointerEvent e)
    {
        if (!m_canDoubleTapZoom || e.Touches > 1) return;
        lastTap = e.At;
        if (++DoubleTouchCount == 1)
        {
            firstTap = e.At;
            After(DoubleTapSeconds, ForgetTap);
            return;
        }
        CancelCalls(ForgetTap);
        ForgetTap();
        tapped = Vec.Distance(firstTap, e.At) < SamePlace;
    }

    void ForgetTap() => DoubleTouchCount = 0;

    // Two fingers never pull the picture as well, nor does the one that is lifted last.
    protected override void MoveContent(Vec at)
    {
        if (settling || !pinching && !panBlocked) base.MoveContent(at);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!CanPinchZoom || Content.Alive() is not { } content) return;
        Pinch(content);
        if (m_canDoubleTapZoom && tapped) ZoomByTap();
        Follow(content);
    }

    void Pinch(SceneObject content)
    {
        var touches = Stage.Pointer.Touches;
        if (touches is not [var one, var other])
        {
            pinching = false;
            if (!panBlocked || touches.Count > 0) return;
            panBlocked = false;
            if (bForMobile) CanPinchZoom = false;
            return;
        }
        float distance = Vec.Distance(ToContent(one), ToContent(other)) * content.Scale.X;
        if (!pinching)
        {
            (pinching, panBlocked, pinchDistance, pinchZoom) = (true, true, distance, m_currentZoom);
            CentreOn((one + other) / 2);
            OnPinchZoom.Raise();
        }
        if (pinchDistance > 0) ZoomTo(pinchZoom * distance / pinchDistance);
    }

    void ZoomByTap()
    {
        tapped = false;
        if (m_currentZoom < m_minZoom + NearAnEnd) ZoomTo(m_maxZoom);
        else if (m_currentZoom > m_maxZoom - NearAnEnd) ZoomTo(m_minZoom);
        CentreOn(lastTap);
    }

    void Follow(SceneObject content)
    {
        float scale = content.Scale.X, rest = m_currentZoom - scale;
        if (rest == 0) return;
        if (MathF.Abs(rest) > SameZoom)
        {
            OnPinchZoom.Raise();
            Grow(content, scale + rest * Math.Clamp(m_zoomLerpSpeed * Stage.Time.Delta, 0, 1));
            return;
        }
        Grow(content, m_currentZoom);
        if (bForMobile && Stage.Pointer.Touches.Count == 0) CanPinchZoom = false;
    }

    void Grow(SceneObject content, float scale)
    {
        content.At += centre * (content.Scale - new Vec(scale, scale));
        content.Scale = new Vec(scale, scale);
        settling = true;
        KeepInView();
        settling = false;
    }

    void ZoomTo(float zoom) => m_currentZoom = Math.Clamp(zoom, m_minZoom, m_maxZoom);
    void CentreOn(Vec screen) => centre = ToContent(screen);
    Vec ToContent(Vec screen) => Content!.FromWorld((Camera.Alive() ?? Stage.Sight.Main).ToWorld(screen));

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (m_minZoom <= 0 || m_maxZoom < m_minZoom) yield return "m_minZoom must be above 0 and not above m_maxZoom";
    }
}
