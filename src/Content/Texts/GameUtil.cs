namespace Skirmish.Content;

public static class GameUtil
{
    /// <summary>What a player reads when the server refuses something.</summary>
    public static string GetErrorCodeMsg(uint erroCode)
    {
        var text = Texts.Get($"ErrorCode_{erroCode}");
        return text != "" ? text : Texts.Get("ErrorCode", erroCode);
    }
}
