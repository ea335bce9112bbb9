namespace Skirmish.Client;

/// <summary>A fighter in the list. Locked if the player does not own it.</summary>
public sealed class UIRoleChooseItem : Component
{
    public Image Icon;
    public SceneNode Selected;

    /// <summary>Shown if a team mate has this fighter.</summary>
    public SceneNode Taken;
    public SceneNode Lock;

    public uint RoleId { get; private set; }

    public void Initialize(uint roleId, bool locked)
    {
        RoleId = roleId;
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, roleId);
        Icon.Color = locked ? Theme.Line : Color.White;
        Lock.SetActive(locked);
        SceneNode.LocalScale = new(locked ? 0.75f : 1);  // make owned fighters stand out
    }
}
