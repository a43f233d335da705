using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Zeza.Engine;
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
        string? known = null;
        bool isTold = false;
        Lock looking = new(); // it takes as long as a picture, and a start opens several lines at once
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
            string print = certificate.GetCertHashString(HashAlgorithmName.SHA256);
            lock (looking)
            {
                if (print != known && WordSeal.Fits(certificate, word)) known = print;
                if (print == known) return true;
                if (!isTold) Log.Warn("That computer doesn't know the word");
                isTold = true;
                return false;
            }
        }
    }
}
