using System.Collections;
using System.Numerics;
using Zeza.Engine;

namespace Zeza_Common;

// How a piece goes along with the hand that holds it.
public partial class MovablePointsPuzzle
{
    static readonly SwipeDirection[] Ways = [SwipeDirection.Left, SwipeDirection.Right, SwipeDirection.Up, SwipeDirection.Down];

    bool isLed;

    Grip LeadOf(MovablePiece piece)
    {
        Vec start = default, hand = default;
        bool left = false;
        return Grip.Of(piece.Object, Take, Hold, Release);

        bool Take(PointerEvent e)
        {
            if (!MayAct() && (!IsMoving || IsWin)) return false;
            (start, left, isLed) = (PointsObj[piece.CurrentPlace].CanvasAt, false, true);
            spotlight.Glow(piece.Object);
            return true;
        }

        void Hold(PointerEvent e)
        {
            hand = start + e.At - e.PressedAt;
            if (!CanPlay) return;
            // Only the first step must begin straight: later the hand is often round the next corner already.
            var direction = Swipe.DirectionOf(e, ShortestSwipe, Sector);
            if ((left || direction != SwipeDirection.None) && Ahead(piece, hand) != -1) Play(Follow());
            else if (!left) Lean(piece, direction, Vec.Distance(e.At, e.PressedAt));
        }

        void Release(PointerEvent e)
        {
            spotlight.Off();
            Hold(e);
            if (!CanPlay) return;
            if (!left && Meant(e, Swipe.DirectionOf(e, ShortestSwipe, Sector)) is not SwipeDirection.None and var direction && !Move(piece, direction)) Sound(PuzzleSound.Press);
            if (!IsMoving && !IsWin) Put(piece, piece.CurrentPlace);
        }

        IEnumerator Follow()
        {
            while (isLed && Ahead(piece, hand) is >= 0 and var place)
            {
                (left, piece.CurrentPlace) = (true, place);
                yield return Glide([piece]);
            }
        }
    }

    // The free place next to a piece that the hand is nearer to than to the piece, or -1.
    int Ahead(MovablePiece piece, Vec hand)
    {
        Vec from = PointsObj[piece.CurrentPlace].CanvasAt;
        return Ways.Select(way => Aim(piece, way)).Where(place => place != -1 && Progress(place) > 0.5f).OrderByDescending(Progress).FirstOrDefault(-1);

        float Progress(int place)
        {
            var way = PointsObj[place].CanvasAt - from;
            return Vector2.Dot(hand - from, way) / Vector2.Dot(way, way);
        }
    }
}
