namespace Skirmish.Battle;

/// <summary>A title and the user who earned it.</summary>
public class PlayerBattleTitle
{
    public uint TitleId;
    public string UsrId = "";
    public object AppData = 0;
    public Msg.TitleData? BaseData;
}
