namespace Skirmish.Client;

/// <summary>A fighter in the list. Locked if the player does not own it.</summary>
public sealed class UIRoleChooseItem : Component
{
    public Image Icon;
    public SceneNode Selected;

    /// <summary>Shown if a team mate has this fighter.</summary>
    public SceneNode Taken;
    public SceneNode Lock;

    /// <summary>The fighter's type, in another colour if the fighter is locked.</summary>
    public Image RoleType;

    /// <summary>Shown if the fighter is free for all players this week.</summary>
    public SceneNode Free;

    /// <summary>Shown if the player has the fighter on trial.</summary>
    public SceneNode Trial;

    /// <summary>The level of the player's own fighter.</summary>
    public Label Level;

    public uint RoleId { get; private set; }

    public void Initialize(uint roleId, bool locked)
    {
        RoleId = roleId;
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, roleId);
        Icon.Color = locked ? Theme.Line : Color.White;
        Lock.SetActive(locked);
        var type = (int)(Tables.GetRoleInfo(roleId)?.Type ?? 0);
        RoleType.Sprite = IconSpriteManager.Get(IconSpriteType.RoleType, locked ? $"l{type}" : $"{type}");
        var role = RoleDataMgr.Instance.GetRoleDataById(roleId);
        var onTrial = role is { IsExperiencing: true };
        Trial.SetActive(onTrial);
        Free.SetActive(!onTrial && GameStuff.GameCreateaInfo!.LimitTimeRoles.Contains(roleId));
        Level.Text = locked || role == null ? "" : $"{role.Lv}";
        SceneNode.LocalScale = new(locked ? 0.75f : 1);  // make owned fighters stand out
    }
}
