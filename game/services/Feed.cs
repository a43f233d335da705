using System.Xml;
using System.Xml.Linq;

namespace UTF;

/// <summary>Reads the XML that content servers send, without following anything that it points to.</summary>
public static class Feed
{
    static readonly XmlReaderSettings PlainXml = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <exception cref="XmlException">The text is no XML.</exception>
    public static XDocument Read(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), PlainXml);
        return XDocument.Load(reader);
    }
}
