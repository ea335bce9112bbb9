namespace Skirmish.Battle;

/// <summary>Stands at the front of its lane.</summary>
public class AiPlayerMoba2 : AiPlayerLane
{
    protected override CampStateInfo[] CampStates => ((Moba2ModeContext)Context).CampStates;

    protected override (Vector2d Pos, long Radius) GetLanePosition(SoldierLineInfo line, int index) => (line.LineEndPos, GetRadius());
}
