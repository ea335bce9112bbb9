namespace Skirmish.Client;

/// <summary>A role that can be chosen, or that the player does not have yet.</summary>
public sealed class UIRoleChooseItem : Component
{
    public Image Icon;
    public SceneNode Selected;

    /// <summary>Somebody on the own side has it.</summary>
    public SceneNode Busy;
    public SceneNode Lock;

    public uint RoleId { get; private set; }

    public void Initialize(uint roleId, bool locked)
    {
        RoleId = roleId;
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, roleId);
        Icon.Color = locked ? Theme.Line : Color.White;
        Lock.SetActive(locked);
        SceneNode.LocalScale = new(locked ? 0.75f : 1);  // his own ones are to be seen first
    }
}
