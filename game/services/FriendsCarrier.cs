using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Zeza.Server;

namespace Zeza;

/// <summary>Speaks to friends' computers, and to nobody who only says that he is one: their certificates bear the seal of the word in the address.</summary>
public static class FriendsCarrier
{
    static readonly ConcurrentDictionary<string, HttpMessageInvoker> carriers = [];

    /// <summary>What carries a request there; none if the address has no word.</summary>
    public static HttpMessageInvoker? To(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps && Word.In(address) is { Length: > 0 } word ? carriers.GetOrAdd(word, Make) : null;

    static HttpMessageInvoker Make(string word)
    {
        string? known = null; // to look at a seal takes as long as a picture
        return new HttpMessageInvoker(new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            AutomaticDecompression = DecompressionMethods.All,
            ConnectTimeout = TimeSpan.FromSeconds(10),
            SslOptions = new SslClientAuthenticationOptions
            {
                // Else the system asks the Internet who has issued it.
                CertificateChainPolicy = new X509ChainPolicy { DisableCertificateDownloads = true, RevocationMode = X509RevocationMode.NoCheck },
                RemoteCertificateValidationCallback = (_, shown, _, _) => shown is X509Certificate2 certificate && IsSealed(certificate),
            },
        });

        bool IsSealed(X509Certificate2 certificate)
        {
            string print = certificate.GetCertHashString(System.Security.Cryptography.HashAlgorithmName.SHA256);
            if (print == known) return true;
            if (!WordSeal.Fits(certificate, word)) return false;
            known = print;
            return true;
        }
    }
}
