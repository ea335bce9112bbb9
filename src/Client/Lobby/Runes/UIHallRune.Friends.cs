using System.Collections;

namespace Skirmish.Client;

/// <content>Friends and neighbours give pieces of charms, if they are asked.</content>
public sealed partial class UIHallRune
{
    /// <summary>Asks friends and neighbours for pieces of the chosen charm.</summary>
    [Control]
    private void OnClickBlag()
    {
        if (Runes.IsBlaging)
            UIPopupTips.Show(DescribeAsk());
        else if (Runes.GetRuneDataById(_selectRune) is { } rune && RuneDataMgr.CanBlagCount(rune.Quality) is > 0 and var count)
            Runes.ReqBlagRune(rune.ID, count);
        else
            UIPopupTips.ShowLocalized("Rune_Blag_p2");
    }

    // What came of it so far, and when he may ask again.
    private static string DescribeAsk()
    {
        var again = Texts.Get("Rune_Asked", Util.TimeToString((uint)Runes.BlagRemainTime, 2, bSimple: false));
        return Tables.GetRune(Runes.CurBlagRuneId) is { } rune
            ? $"{Texts.Get("Rune_Asked_For", rune.Name, Runes.CurGotCount, Runes.CanBlagMaxCount)}\n{again}"
            : again;
    }

    private void ThankFriends() => StartRoutine(Thank());

    // The server may have to be asked who they are. Whoever leaves before it has told reads it the next time.
    private static IEnumerator Thank()
    {
        while (Runes.NewGives.Any(give => NameOf(give) == ""))
            yield return null;
        if (Runes.GetNewGiveList() is { Count: > 0 } gives)
            UIPopupTips.Show(string.Join('\n', gives.Select(Describe)));
    }

    private static string NameOf(RuneGive give) => PlayerInfoManager.Instance.GetPlayerInfo(give.Giver).UserName;

    private static string Describe(RuneGive give) =>
        Texts.Get("Rune_Given", Markup.Literal(NameOf(give)), Tables.GetRune(give.RuneId)?.Name ?? "");
}
