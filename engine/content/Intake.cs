using System.Buffers;

namespace Zeza.Engine;

/// <summary>An answer, or a line of one, on its way into memory. Long ones take turns: a server that never stops talking must not fill it.</summary>
/// <param name="turn">Shared by the whole run.</param>
/// <param name="longest">The most that is taken, counted after unpacking.</param>
internal sealed class Intake(SemaphoreSlim turn, int longest)
{
    const int Short = 64 << 10;

    ArrayBufferWriter<byte> taken = new();
    bool hasTurn;

    public ReadOnlyMemory<byte> Bytes => taken.WrittenMemory;

    /// <exception cref="InvalidDataException">It would be too long.</exception>
    public async ValueTask Take(ReadOnlyMemory<byte> some, CancellationToken ended)
    {
        int length = taken.WrittenCount + some.Length;
        if (length > longest) throw TooLong(longest);
        if (length > Short && !hasTurn)
        {
            await turn.WaitAsync(ended);
            hasTurn = true;
        }
        taken.Write(some.Span);
    }

    public static InvalidDataException TooLong(long longest) => new($"the answer is longer than {longest} bytes");

    /// <summary>The game has heard it, or nobody will.</summary>
    public void Release()
    {
        taken = new(); // whoever asked may live on for long
        if (hasTurn) turn.Release();
        hasTurn = false;
    }
}
