namespace Skirmish.Lobby;

/// <content>Number of red points on each page of the clan.</content>
public sealed partial class CorpsManager
{
    public int InfoRedPointCnt => !Inited ? 0 : (HasDailyAward ? 1 : 0) + (UnreadMsgCnt > 0 ? 1 : 0);
    public int MemRedPointCnt => CheckPermission(Msg.CORPSPRIVILEGETYPE.Member) ? JoinReqList.Count : 0;
    public int AttrRedPointCnt => CheckPermission(Msg.CORPSPRIVILEGETYPE.Attr) ? (int)SelfCorpsInfo!.UnusedPointsCnt : 0;
    public int BoxRedPointCnt => WeekBoxAwardLevel == 0 ? 0 : 1;
    public int AllRedPointCnt => InfoRedPointCnt + MemRedPointCnt + AttrRedPointCnt + BoxRedPointCnt;
}
