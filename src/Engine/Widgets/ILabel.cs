namespace Skirmish.Engine;

/// <summary>A component that shows a text.</summary>
public interface ILabel
{
    string Text { get; set; }

    TextStyle Style { get; }

    /// <summary>Maximum width of a line. 0 or less if it is not limited.</summary>
    float Width { get; }
}

/// <summary>Helpers for measuring texts with the style of a label, in its units.</summary>
public static class LabelUtility
{
    extension(Utility)
    {
        /// <summary>Returns the text if it fits into one line of the label. Otherwise shortens it and adds "…".</summary>
        public static string? GetShortString(string? obj, ILabel? uiTxt) =>
            obj == null || EngineObject.IsDestroyed(uiTxt)
                ? obj
                : TextLayout.Shorten(obj, uiTxt.Style, new(uiTxt.Width, uiTxt.Style.Size * 1.5f));

        /// <summary>The width of the text without line breaks.</summary>
        public static float GetTextLength(string obj, ILabel uiTxt) => TextLayout.Measure(obj, uiTxt.Style with { Wrap = false }).X;

        public static float GetTextHeight(string obj, ILabel uiTxt) => Utility.GetTextHeight(obj, uiTxt, out _);

        /// <summary>Measures the height of the text at the label's width, and returns its lines.</summary>
        public static float GetTextHeight(string obj, ILabel uiTxt, out TextLine[]? lines)
        {
            lines = null;
            if (string.IsNullOrEmpty(obj))
                return 0;
            var layout = new TextLayout();
            layout.Arrange(obj, uiTxt.Style with { Wrap = true }, new(uiTxt.Width, float.PositiveInfinity));
            lines = [.. layout.Lines];
            return layout.Height;
        }
    }
}
