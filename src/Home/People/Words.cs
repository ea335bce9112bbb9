namespace Skirmish.Home;

/// <summary>What people write. Everybody else gets it as it is and shows it as plain text.</summary>
internal static class Words
{
    /// <exception cref="Refusal">It is too long, or nobody may say it.</exception>
    public static string Check(string text, uint longest)
    {
        var words = string.Concat(text.Where(sign => !char.IsControl(sign))).Trim();
        if (words.Length > longest)
            throw new Refusal(Msg.RESULT.LvlnameToolong);
        return Util.IsExistBadWords(words) ? throw new Refusal(Msg.RESULT.Dirtyword) : words;
    }
}
