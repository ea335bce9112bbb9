namespace Skirmish.Client;

/// <content>Displays the owner's name and side, the ammunition, and whether the ultimate skill is ready.</content>
public sealed partial class UnitHud
{
    [Optional] public SceneNode? NameNode;
    [Optional] public TextRenderer? NameText;

    /// <summary>Reload progress. For the local player's fighter, also the remaining ammunition.</summary>
    [Optional] public SceneNode? ReloadNode;
    [Optional] public FilledSprite? ReloadRatio;

    /// <summary>Divides the bar into one segment for each round of ammunition.</summary>
    [Optional] public TiledSprite? ReloadTile;

    /// <summary>Shown while the ultimate skill is ready.</summary>
    [Optional] public SceneNode? UltimateSkillNode;

    private bool _dirty;
    private uint _campId;

    private void ShowSide(Entity ent, Entity root)
    {
        _dirty = false;
        _campId = ent.CampId;
        HpRatio.SetColor(GetColor(root));
        if (!NameNode)
            return;

        var isRole = (_unit!.UnitFlag & UnitTypeFlag.Role) != 0;
        // The local player controls another entity now.
        var isFormer = ent.OwnerPlayer != null && ent.OwnerPlayer == GameStuff.HostPlayer && ent != GameStuff.HostEntity;
        var named = isRole && root.OwnerPlayer != null && !isFormer;
        NameNode.SetActive(named);
        if (!named || !NameText)
            return;
        NameText.Color = GetColor(root);
        NameText.Text = Markup.Literal(root.OwnerPlayer!.UserName);
    }

    private void ShowUltimate(Entity ent)
    {
        if (UltimateSkillNode)
            UltimateSkillNode.SetActive(ent.Skill?.Slots is [.., { Skill.CurStoreCount: > 0 }]);
    }

    private void ShowMagazine(Entity ent)
    {
        if (!ReloadNode)
            return;

        var weapon = ent.WeaponCtrl?.CurrentWeapon;
        var isReloading = weapon is { IsReloading: true };
        var showsAmmo = ent == GameStuff.HostEntity && weapon is { ItemCountPerClip: > 0 };
        ReloadNode.SetActive(isReloading || showsAmmo);
        if (ReloadRatio && (isReloading || showsAmmo))
            ReloadRatio.SetRatio(isReloading ? Float(weapon!.ReloadProgress) : (float)weapon!.LeftItemCount / weapon.ItemCountPerClip);
        if (!ReloadTile)
            return;
        ReloadTile.SceneNode.SetActive(showsAmmo && !isReloading);
        if (showsAmmo)
            ReloadTile.SetTileCnt(weapon!.ItemCountPerClip);
    }
}
