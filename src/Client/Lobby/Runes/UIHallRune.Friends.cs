using System.Collections;

namespace Skirmish.Client;

/// <content>Asks other players for charm pieces, and shows what they have given.</content>
public sealed partial class UIHallRune
{
    /// <summary>Asks friends, and neighbours (players simulated by the server), for pieces of the selected charm.</summary>
    [Control]
    private void OnClickBlag()
    {
        if (Runes.IsBlaging)
            UIPopupTips.Show(DescribeRequest());
        else if (Runes.GetRuneDataById(_selectRune) is { } rune && RuneDataMgr.CanBlagCount(rune.Quality) is > 0 and var count)
            Runes.ReqBlagRune(rune.ID, count);
        else
            UIPopupTips.ShowLocalized("Rune_Blag_p2");
    }

    // The pieces received so far, and the time until the next request.
    private static string DescribeRequest()
    {
        var again = Texts.Get("Rune_Asked", Util.TimeToString((uint)Runes.BlagRemainTime, 2, bSimple: false));
        return Tables.GetRune(Runes.CurBlagRuneId) is { } rune
            ? $"{Texts.Get("Rune_Asked_For", rune.Name, Runes.CurGotCount, Runes.CanBlagMaxCount)}\n{again}"
            : again;
    }

    private void ShowNewGifts() => StartRoutine(ShowGifts());

    // The givers' names may have to be requested first. If the screen closes before they arrive, the message is shown next time.
    private static IEnumerator ShowGifts()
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
