using System.Text;

namespace Skirmish.Engine;

/// <summary>Selects the contextual forms of Arabic letters, which depend on the neighboring letters.</summary>
internal static class Arabic
{
    private const int First = 0x621, Last = 0x64A, FirstForm = 0xFE80;

    // The number of forms for each letter: isolated, final, initial and medial. 0 for characters that are not letters.
    private const string FormCounts = "122224242444442222444444440000004444444224";

    /// <summary>Returns the contextual form of the letter at this index. Other characters do not change.</summary>
    public static int Shape(string text, int index, int rune)
    {
        if (CountOf(rune) is var count && count < 2)
            return rune;
        var joinsPrevious = CountOf(Neighbor(text, index, -1)) == 4;
        var joinsNext = count == 4 && CountOf(Neighbor(text, index, 1)) > 1;
        var form = FirstForm + FormCounts[..(rune - First)].Sum(letter => letter - '0');
        return form + (joinsPrevious ? 1 : 0) + (joinsNext ? 2 : 0);
    }

    private static int CountOf(int rune) => rune is >= First and <= Last ? FormCounts[rune - First] - '0' : 0;

    // Skips vowel marks, because they do not interrupt the connection between letters.
    private static int Neighbor(string text, int index, int step)
    {
        do
            index += step;
        while (index >= 0 && index < text.Length && text[index] is >= '\u064B' and <= '\u0652');
        return index >= 0 && index < text.Length ? text[index] : 0;
    }
}
