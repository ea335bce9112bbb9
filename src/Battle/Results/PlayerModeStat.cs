namespace Skirmish.Battle;

/// <summary>Four counters, which each mode uses under names of its own.</summary>
public struct PlayerModeStat
{
    public int Param0;
    public int Param1;
    public int Param2;
    public int Param3;

    public int Area_StayTimeMs { readonly get => Param0; set => Param0 = value; }
    public int Football_KickTimeMs { readonly get => Param0; set => Param0 = value; }
    public int Flag_KillCnt { readonly get => Param0; set => Param0 = value; }
    public int Rugby_HoldTimeMs { readonly get => Param0; set => Param0 = value; }
    public int Kill_GainScore { readonly get => Param0; set => Param0 = value; }
    public int RobHens_KillCnt { readonly get => Param0; set => Param0 = value; }
    public int TowerKillCnt { readonly get => Param0; set => Param0 = value; }

    public int Area_FightTimeMs { readonly get => Param1; set => Param1 = value; }
    public int Robbery_MaxScore { readonly get => Param1; set => Param1 = value; }
    public int Kill_CarryTimeMs { readonly get => Param1; set => Param1 = value; }
    public int Boss1KillCnt { readonly get => Param1; set => Param1 = value; }

    public int Area_FightKillCnt { readonly get => Param2; set => Param2 = value; }
    public int Flag_DeliverCnt { readonly get => Param2; set => Param2 = value; }
    public int Boss2KillCnt { readonly get => Param2; set => Param2 = value; }
}
