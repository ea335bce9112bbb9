namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>
    /// Finds the last <c>&lt;a href</c> link, and returns the text, without the link if <paramref name="remove"/> is true. If there
    /// is no link, URL and label are empty.
    /// </summary>
    public static string GetUrl(string? text, out string url, out string label, bool remove)
    {
        url = label = "";
        var start = text?.LastIndexOf("<a href", StringComparison.Ordinal) ?? -1;
        if (start < 0)
            return text ?? "";

        var open = text!.IndexOf('"', start + 7);
        var close = open < 0 ? -1 : text.IndexOf('"', open + 1);
        if (close < 0)
            return text;

        var address = text[(open + 1)..close];
        int end;
        if (text.IndexOf("/>", close, StringComparison.Ordinal) is >= 0 and var selfClosed)
        {
            label = address;
            end = selfClosed + 2;
        }
        else
        {
            var labelStart = text.IndexOf('>', close) + 1;
            var labelEnd = labelStart == 0 ? -1 : text.IndexOf("</a>", labelStart, StringComparison.Ordinal);
            if (labelEnd < 0)
                return text;

            label = text[labelStart..labelEnd];
            end = labelEnd + 4;
        }

        url = address;
        return remove ? text.Remove(start, end - start) : text;
    }
}
