using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle as a player sees it, with all controls.</summary>
public sealed class Fighting : BattlePage
{
    protected override bool HasPlayers => true;

    protected override void ChangeMap(GameCreateInfo info) => SampleBattle.Equip(info);

    protected override void Arrange()
    {
        GameWorld.Instance.GameCamera.RemoveLockTarget(this);
        UIBattle.Instance.SceneNode.SetActive(true);
    }
}
