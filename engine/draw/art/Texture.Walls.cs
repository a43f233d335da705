/*
 * Lays out the textures made of courses: flat walls of brick or stone, wicker, and floors,
 * ceilings or side walls in perspective. Each method steps through a grid of rows and columns over
 * the shape's box and sorts its pieces into the path builders that Marks later hands out with
 * their colours. Accident varies sizes, tones and missing lines by grid place. Pieces may stick
 * out of the shape, since the caller clips them. A grid with too many cells draws nothing.
 */
using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

sealed partial class Texture
{
    void Wall(float width, float height, bool rough)
    {
        // One column more than fits, because every other row starts half a stone further left. A
        // box of 200 by 100 with bricks of 56 by 22 gives 5 rows and 4 + 1 columns.
        int rows = (int)MathF.Ceiling((bottom - top) / height), columns = (int)MathF.Ceiling((right - left) / width) + 1;
        if (rows * columns > 6000) return;
        float loose = rough ? 0.16f : 0.03f, gap = MathF.Min(width, height) * (rough ? 0.09f : 0.07f), round = MathF.Min(width, height) * 0.26f;
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                // For rough stone the extra shift depends on the row alone, so a row slides as a
                // whole and its stones don't run into each other.
                float shift = (j % 2 == 0 ? 0 : -0.5f) * width + (rough ? 0.3f * width * Accident(j, 7, 1) : 0);
                // The right end of stone i uses the same accident as the left end of stone i + 1,
                // so however loose the wall, the joint between them stays two gaps wide: 2 * 1.54
                // = 3.08 for bricks of 56 by 22. Change both lines together.
                float x0 = left + shift + (i + loose * Accident(i, j, 2)) * width + gap;
                float x1 = left + shift + (i + 1 + loose * Accident(i + 1, j, 2)) * width - gap;
                float y0 = top + (j + loose * 0.7f * Accident(i, j, 3)) * height + gap;
                float y1 = top + (j + 1 + loose * 0.7f * Accident(i, j + 1, 3)) * height - gap;
                float above = gap * Accident(i, j, 5), below = gap * Accident(i, j, 6);
                // Null means the stone keeps the colour of the wall, and no polygon is added.
                if (Tone(Accident(i, j, 4), -0.55f, -0.05f, 0.45f) is { } tone)
                {
                    if (rough) RoughStone(tone, x0, y0, x1, y1, round, above, below);
                    else tone.Polygon(new(x0, y0 + above * 0.5f), new(x1, y0), new(x1 + below * 0.5f, y1), new(x0, y1));
                }
                // Some joints are left out on purpose of the threshold, here below the stone and
                // next at its right, so the mortar lines break off in places.
                if (Accident(i, j, 8) > -0.5f)
                {
                    float weight = 1.9f + 0.8f * Accident(i, j, 9), bow = gap * 0.5f * Accident(i, j, 10);
                    Stroke(joints, x0 - gap * 0.4f, y1 + gap * 0.4f, x1 + gap * 0.2f, y1 + gap * 0.5f, weight, bow);
                }
                if (Accident(i, j, 11) > -0.35f) Stroke(joints, x1 + gap * 0.5f, y0 + gap * 0.3f, x1 + gap * 0.5f, y1 + gap * 0.3f, 1.7f, 0);
                if (Accident(i, j, 12) > 0.1f)
                    Stroke(edges, x0 + width * 0.1f, y0 + gap * 0.5f, x1 - width * (0.2f + 0.2f * Accident(i, j, 13)), y0 + gap * 0.4f, 1.3f, 0);
            }
    }

    /// <summary>Wicker: withes that come up between the stakes and dive behind the next one, every other row half a step on.</summary>
    void Weave(float width, float height)
    {
        int rows = (int)MathF.Ceiling((bottom - top) / height), columns = (int)MathF.Ceiling((right - left) / width) + 1;
        if (rows * columns > 6000) return;
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                // Odd rows start half a step to the left; the extra column fills what they leave
                // open at the right.
                float x0 = left + (i - (j % 2 == 0 ? 0 : 0.5f)) * width, x1 = x0 + width, middle = (x0 + x1) / 2;
                float y0 = top + j * height, y1 = y0 + height, bulge = height * (0.24f + 0.1f * Accident(i, j, 1));
                deep.MoveTo(x1 - width * 0.2f, y0);   // the hollow where it dives
                deep.QuadTo(x1 - width * 0.06f, (y0 + y1) / 2, x1 - width * 0.2f, y1);
                deep.LineTo(x1 + width * 0.12f, y1);
                deep.QuadTo(x1, (y0 + y1) / 2, x1 + width * 0.12f, y0);
                deep.Close();
                if (Accident(i, j, 2) > 0.3f) bright.Polygon(new(x0 + width * 0.16f, y0), new(x1 - width * 0.2f, y0), new(x1 - width * 0.2f, y1), new(x0 + width * 0.16f, y1));
                Stroke(joints, x0 + width * 0.04f, y1 - bulge, x1 - width * 0.04f, y1 - bulge, 1.9f, -bulge);
                Stroke(edges, x0 + width * 0.22f, y0 + height * 0.3f, middle + width * 0.2f, y0 + height * 0.3f, 1.6f, bulge * 0.5f);
            }
    }

    /// <summary>
    /// Goes once round the stone from the top left. The corners are curves that start `round` away
    /// from the corner point, while `above` and `below` bow the long sides; negative values bow
    /// them inwards.
    /// </summary>
    static void RoughStone(SKPathBuilder path, float x0, float y0, float x1, float y1, float round, float above, float below)
    {
        float middle = (x0 + x1) / 2;
        path.MoveTo(x0 + round, y0);
        path.QuadTo(middle, y0 - above, x1 - round, y0);
        path.QuadTo(x1, y0, x1, y0 + round);
        path.LineTo(x1, y1 - round);
        path.QuadTo(x1, y1, x1 - round, y1);
        path.QuadTo(middle, y1 + below, x0 + round, y1);
        path.QuadTo(x0, y1, x0, y1 - round);
        path.LineTo(x0, y0 + round);
        path.QuadTo(x0, y0, x0 + round, y0);
        path.Close();
    }

    /// <summary>
    /// A floor or ceiling ("slabs", "boards") or a wall that runs away ("side"): lines towards the vanishing point x, y;
    /// width at the near edge; depth of one stone.
    /// </summary>
    void Perspective(string kind, float x, float y, float width, float depth)
    {
        bool side = kind == "side", slabs = kind == "slabs";
        var (low, high, centre) = side ? (left, right, x) : (top, bottom, y);
        var (from, to, middle) = side ? (top, bottom, y) : (left, right, x);
        // The near edge is the one further from the vanishing point, so the same code serves a
        // floor below it and a ceiling above it.
        float near = MathF.Abs(high - centre) > MathF.Abs(low - centre) ? high : low, far = near == high ? low : high;
        // Depth z is 1 at the near edge, and a point at depth z stands at centre + reach / z. For
        // a box from 400 to 700 with the vanishing point at 300, reach is 400 and the far edge
        // lies at depth 400 / 100 = 4.
        float reach = near - centre, deepest = reach / (far - centre);
        // Also turns away a vanishing point inside the box, where the ratio is negative, and one
        // on the far edge, where it is infinite.
        if (!(deepest > 1 && deepest < 200)) return;
        // Counted at the far edge, where the most columns fit. From 0 to 1280 with the middle at
        // 640, a depth of 4 and a width of 190, they run from -15 to 15.
        int first = (int)MathF.Floor((from - middle) * deepest / width) - 1, last = (int)MathF.Ceiling((to - middle) * deepest / width) + 1;
        if (last - first > 500) return;
        Vector2 On(float across, float z) => side ? new(x + reach / z, y + across / z) : new(x + across / z, y + reach / z);

        // Row -1 fills the gap at the near edge where a lag pushes row 0 back: in a side wall with
        // a depth of 0.28, odd courses begin with a piece from 1 to 1.14. Without a lag that row
        // has no depth and is skipped below.
        for (int j = -1; 1 + j * depth < deepest; j++)
            for (int i = first; i <= last; i++)
            {
                // Slabs are staggered across by row, side walls in depth by every other course,
                // and boards get an uneven start in depth. The slabs' shift is the same for the
                // whole row, so neighbours still meet.
                float shift = slabs ? (j & 1) * 0.5f + 0.12f * Accident(j, 1, 1) : 0;
                float lag = slabs ? 0 : side ? (i & 1) * 0.5f : 0.45f * Accident(i, 2, 3);
                float z0 = MathF.Max(1, 1 + (j + lag) * depth), z1 = MathF.Min(deepest, 1 + (j + 1 + lag) * depth);
                if (z1 <= z0) continue;
                Vector2 a = On((i + shift) * width, z0), b = On((i + 1 + shift) * width, z0);
                Vector2 c = On((i + 1 + shift) * width, z1), d = On((i + shift) * width, z1);
                Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
                // Leaves out stones whose surrounding box misses the shape's, since the column
                // range fits the far edge and is too wide for the near one.
                if (max.X < left || min.X > right || max.Y < top || min.Y > bottom) continue;
                // Lines thin out with the root of the depth: at a depth of 4 they are half as
                // wide.
                Slab(i, j, a, b, c, d, 1 / MathF.Sqrt(z0), side, slabs);
            }
    }

    /// <summary>One stone or board with its near corners a and b and its far ones c and d; `thin` makes far lines finer.</summary>
    void Slab(int i, int j, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float thin, bool side, bool slabs)
    {
        // These strokes go straight to the path builder and not through Texture.Stroke, so the
        // scale has to be divided out here.
        float Weight(float weight) => weight * thin / hand.Scale;
        Tone(Accident(i, j, 4), -0.6f, -0.1f, 0.5f)?.Polygon(a, b, c, d);
        // The line from a to d runs into the depth. Floors and ceilings keep it whole, side walls
        // lose some; the cross line from d to c is kept whole only for slabs.
        if (!side || Accident(i, j, 13) > -0.45f) joints.Stroke(a, d, Weight(2.5f), 0);
        if (slabs || Accident(i, j, 5) > -0.4f) joints.Stroke(d, c, Weight(2.5f), slabs ? 1.2f * Accident(i, j, 6) * thin : 0);
        if (Accident(i, j, 7) > -0.1f)   // the edge that catches light, a little inside the stone
        {
            Vector2 along = (slabs ? b : d) - a, inward = ((slabs ? d : b) - a) * 0.05f;
            edges.Stroke(a + along * 0.08f + inward, a + along * (0.55f + 0.2f * Accident(i, j, 8)) + inward, Weight(1.4f), 0);
        }
        if (slabs && Accident(i, j, 9) > 0.35f)   // a crack
        {
            // Starts halfway into the depth and crosses 22% of the near edge's length, leaning a
            // little either way.
            Vector2 start = a + (b - a) * (0.3f + 0.3f * Accident(i, j, 10)) + (d - a) * 0.5f;
            joints.Stroke(start, start + (b - a) * 0.22f + (d - a) * 0.12f * Accident(i, j, 11), Weight(1.2f), 2 * thin);
        }
    }
}
