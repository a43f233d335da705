namespace Zeza.Engine.Art;

/// <summary>Accidents that are always the same at the same place, so that a drawing never changes from one start to the next.</summary>
static class Chance
{
    /// <summary>A number from -1 to 1.</summary>
    public static float At(int x, int y, int kind)
    {
        unchecked
        {
            uint hash = (uint)(x * 374761393 + y * 668265263 + kind * 1274126177);
            hash = (hash ^ (hash >> 13)) * 1274126177;
            return ((hash ^ (hash >> 16)) & 0xffff) / 32767.5f - 1;
        }
    }

    /// <summary>The same, flowing smoothly from one whole place to the next.</summary>
    public static float Smooth(float x, float y, int kind)
    {
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
        float u = x - i, v = y - j;
        u *= u * (3 - 2 * u);
        v *= v * (3 - 2 * v);
        return float.Lerp(float.Lerp(At(i, j, kind), At(i + 1, j, kind), u), float.Lerp(At(i, j + 1, kind), At(i + 1, j + 1, kind), u), v);
    }
}
