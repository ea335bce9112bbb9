namespace Skirmish.Engine;

/// <summary>Something that shows a text.</summary>
public interface ILabel
{
    string Text { get; set; }

    TextStyle Style { get; }

    /// <summary>As wide as its lines may be; 0 or less where nothing bounds them.</summary>
    float Width { get; }
}

/// <summary>The toolbox's helpers for texts as a label would show them, in the label's units.</summary>
public static class LabelUtility
{
    extension(Utility)
    {
        /// <summary>The text if one line of the label holds it, otherwise its beginning and "…".</summary>
        public static string? GetShortString(string? obj, ILabel? uiTxt) =>
            obj == null || EngineObject.Gone(uiTxt) ? obj : TextLayout.Shorten(obj, uiTxt.Style, new(uiTxt.Width, uiTxt.Style.Size * 1.5f));

        /// <summary>On one line without end.</summary>
        public static float GetTextLength(string obj, ILabel uiTxt) => TextLayout.Measure(obj, uiTxt.Style with { Wrap = false }).X;

        public static float GetTextHeight(string obj, ILabel uiTxt) => Utility.GetTextHeight(obj, uiTxt, out _);

        /// <summary>At the label's width, with the lines: where each begins in the text, its height and its top.</summary>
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
