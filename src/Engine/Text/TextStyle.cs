namespace Skirmish.Engine;

/// <summary>Everything that decides how wide and high a text becomes.</summary>
/// <param name="Size">The height of the type in units.</param>
/// <param name="Wrap">Lines end at the width of the box; otherwise only where the text says so.</param>
/// <param name="Cut">Lines that the box has no room for are left out, and the last one ends with "…".</param>
/// <param name="Markup">Marks like <c>&lt;color=#FF8800&gt;</c> are heeded, not shown.</param>
/// <param name="LineSpacing">The distance of lines, in shares of the usual one.</param>
/// <param name="Heavy">The round letters of the few great words; in scripts that have none, bold ones.</param>
public readonly record struct TextStyle(
    float Size, bool Wrap = false, bool Cut = false, bool Markup = true, float LineSpacing = 1,
    bool Bold = false, bool Italic = false, bool Heavy = false);
