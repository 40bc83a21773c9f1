using System.Xml;
using System.Xml.Linq;

namespace builder;

static class Xml
{
    /// <summary>Returns null and reports a mistake if the file is not valid XML.</summary>
    public static XElement? Load(string file, Report report)
    {
        try
        {
            return XElement.Load(file, LoadOptions.SetLineInfo);
        }
        catch (XmlException failure)
        {
            report.Add(file, failure.LineNumber, failure.Message);
            return null;
        }
    }

    extension(XObject place)
    {
        public int Line => ((IXmlLineInfo)place).LineNumber;
    }
}
