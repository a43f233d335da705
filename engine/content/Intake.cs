using System.Buffers;

namespace Zeza.Engine;

/// <summary>An answer, or a line of one, on its way into memory. Long ones take turns: a server that never stops talking must not fill it.</summary>
/// <param name="turn">Shared by all that one server answers.</param>
/// <param name="longest">The most that is taken, counted after unpacking.</param>
internal sealed class Intake(SemaphoreSlim turn, int longest)
{
    /// <summary>Up to here nobody has to wait for his turn.</summary>
    public const int Short = 64 << 10;

    byte[] taken = [];
    int length;
    bool hasTurn;

    public ReadOnlySpan<byte> Bytes => taken.AsSpan(0, length);

    /// <exception cref="InvalidDataException">It would be too long.</exception>
    public async ValueTask Take(ReadOnlyMemory<byte> some, CancellationToken ended)
    {
        int needed = length + some.Length;
        if (needed > longest) throw TooLong(longest);
        if (needed > Short && !hasTurn)
        {
            await turn.WaitAsync(ended);
            hasTurn = true;
        }
        if (needed > taken.Length) MoveTo(ArrayPool<byte>.Shared.Rent(Math.Max(needed, 2 * taken.Length)));
        some.Span.CopyTo(taken.AsSpan(length));
        length = needed;
    }

    void MoveTo(byte[] larger)
    {
        Bytes.CopyTo(larger);
        if (taken.Length > 0) ArrayPool<byte>.Shared.Return(taken);
        taken = larger;
    }

    public static InvalidDataException TooLong(long longest) => new($"the answer is longer than {longest} bytes");

    /// <summary>The game has heard it, or nobody will. Its bytes are another's from now on.</summary>
    public void Release()
    {
        length = 0;
        MoveTo([]); // whoever asked may live on for long
        if (hasTurn) turn.Release();
        hasTurn = false;
    }
}
