/*
 * Offers a PNG and a text through SDL's clipboard and hands bytes over only on request: Put passes
 * a handle to both, Give answers from it, and Forget frees it when SDL drops the offer.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>A picture on the clipboard, with a text for programs that take no pictures.</summary>
internal static unsafe class CopiedPicture
{
    const string Picture = "image/png";
    static readonly string[] Kinds = [Picture, "text/plain;charset=utf-8", "text/plain", "UTF8_STRING", "STRING"];

    // Pinned, for other programs read them whenever they like, until something else is copied.
    sealed record Content(byte[] Picture, byte[] Text);

    public static void Put(byte[] png, string text)
    {
        var content = new Content(Pinned(png), Pinned(Encoding.UTF8.GetBytes(text)));
        // Once Put returns, only this handle keeps the content from being collected.
        SDL_SetClipboardData(&Give, &Forget, GCHandle.ToIntPtr(GCHandle.Alloc(content)), Kinds);
    }

    static byte[] Pinned(byte[] bytes)
    {
        // Needs no zeroing, as the copy fills its whole length.
        var pinned = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(pinned, 0);
        return pinned;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Give(nint handle, byte* kind, nuint* size)
    {
        var content = (Content)GCHandle.FromIntPtr(handle).Target!;
        // Any kind but image/png, even null, gets the same UTF-8 bytes of the text.
        var wanted = Marshal.PtrToStringUTF8((nint)kind) == Picture ? content.Picture : content.Text;
        *size = (nuint)wanted.Length;
        // The address outlives this call, since the array can't move and stays reachable until
        // Forget.
        return Marshal.UnsafeAddrOfPinnedArrayElement(wanted, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Forget(nint handle) => GCHandle.FromIntPtr(handle).Free();
}
