using System.Xml;
using System.Xml.Linq;

namespace UTF;

/// <summary>Reads the XML that content servers send, without following anything that it points to.</summary>
public static class Feed
{
    const int Longest = 64 * 1024; // The time to read one grows with the square of its depth.

    static readonly XmlReaderSettings PlainXml = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, MaxCharactersInDocument = Longest };

    /// <exception cref="XmlException">The text is no XML, or too long for a feed.</exception>
    public static XDocument Read(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), PlainXml);
        return XDocument.Load(reader);
    }
}
