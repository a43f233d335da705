using System.Xml;
using System.Xml.Linq;

namespace Zeza.Engine;

/// <summary>A drawing that is missing or damaged: which file, which line (0 if the whole file) and what was expected there.</summary>
public sealed class DrawingException(string file, int line, string fault, Exception? cause = null)
    : Exception(line > 0 ? $"{file}({line}): {fault}" : $"{file}: {fault}", cause)
{
    public string File => file;
    public int Line => line;
    public string Fault => fault;

    internal static DrawingException At(XElement element, string file, string fault, Exception? cause = null) =>
        new(file, ((IXmlLineInfo)element).LineNumber, fault, cause);
}
