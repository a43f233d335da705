using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Zeza.Server;

/// <summary>
/// How a server shows that it knows the word, without telling it: the name on its certificate is made of the certificate's key and the word.
/// No authority vouches for a player's computer.
/// </summary>
public static class WordSeal
{
    const int Rounds = 131_072; // who has heard the name could else try all words

    /// <exception cref="IOException">This system makes none.</exception>
    public static X509Certificate2 MakeCertificate(string word)
    {
        try
        {
            using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            var request = new CertificateRequest($"CN={Of(new PublicKey(key), word)}", key, HashAlgorithmName.SHA256);
            using var made = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(10));
            return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pfx), null); // Windows takes no key that is only in memory
        }
        catch (Exception e) when (e is CryptographicException or PlatformNotSupportedException)
        {
            throw new IOException($"this system makes no certificate: {e.Message}", e);
        }
    }

    public static bool Fits(X509Certificate2 certificate, string word) => certificate.Subject == $"CN={Of(certificate.PublicKey, word)}";

    static string Of(PublicKey key, string word) => Convert.ToHexString(
        Rfc2898DeriveBytes.Pbkdf2(Encoding.ASCII.GetBytes(word), key.ExportSubjectPublicKeyInfo(), Rounds, HashAlgorithmName.SHA256, outputLength: 32));
}
