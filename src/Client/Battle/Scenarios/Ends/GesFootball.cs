namespace Skirmish.Client;

/// <summary>Hides the battle screen before the result.</summary>
[GameMode(GameMode.Football)]
public class GesFootball : GesWholeMap
{
    protected override void BeforeResult()
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = false;
    }
}
