namespace Skirmish.Client;

/// <summary>The result stands alone in the picture.</summary>
[GameMode(GameMode.Football)]
public class GesFootball : GesWholeMap
{
    protected override void BeforeResult()
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = false;
    }
}
