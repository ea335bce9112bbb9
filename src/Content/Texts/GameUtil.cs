namespace Skirmish.Content;

public static class GameUtil
{
    /// <summary>The text for the player if the server rejects a request.</summary>
    public static string GetErrorCodeMsg(uint erroCode)
    {
        var text = Texts.Get($"ErrorCode_{erroCode}");
        return text != "" ? text : Texts.Get("ErrorCode", erroCode);
    }
}
