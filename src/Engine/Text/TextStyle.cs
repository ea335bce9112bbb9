namespace Skirmish.Engine;

/// <summary>All settings that affect the size of a text.</summary>
/// <param name="Size">The font size in units.</param>
/// <param name="Wrap">If true, lines are broken at the width of the box.</param>
/// <param name="Cut">If true, lines that do not fit into the box are omitted, and the last visible line ends with "…".</param>
/// <param name="Markup">If true, tags like <c>&lt;color=#FF8800&gt;</c> are interpreted.</param>
/// <param name="LineSpacing">Distance between lines, as a factor of the default.</param>
/// <param name="Heavy">If true, uses the heavy font. Scripts that it does not support use the normal fonts.</param>
public readonly record struct TextStyle(
    float Size, bool Wrap = false, bool Cut = false, bool Markup = true, float LineSpacing = 1,
    bool Bold = false, bool Italic = false, bool Heavy = false);
