namespace Skirmish.Battle;

/// <content>The rune pages. Each charm is a <see cref="Crystal"/>, which all pages with that charm share.</content>
public partial class BattlePlayer
{
    /// <summary>The pages that were selected during the battle, by role id.</summary>
    private readonly Dictionary<uint, uint> _roleSelectCrystalPages = [];

    public List<CyrstalPage> CrystalPages { get; } = [];

    /// <summary>The page that is active on the role entity.</summary>
    public CyrstalPage? UsingPage { get; private set; }
    public List<Crystal>? UsingCrystals => UsingPage?.Crystals;

    /// <summary>The page that was selected for the role, or the first page if there is none.</summary>
    public CyrstalPage? GetCrystalPageByRoleId(uint roleId)
    {
        if (!_roleSelectCrystalPages.TryGetValue(roleId, out var pageId))
            pageId = GetValidRole(roleId)?.CrystalPage ?? 0;

        return CrystalPages.Find(page => page.Data.Id == pageId) ?? CrystalPages.FirstOrDefault();
    }

    public void ChangeCrystalPage(uint roleId, uint pageId)
    {
        _roleSelectCrystalPages[roleId] = pageId;
        if (roleId == RoleId && RoleEntity != null)
            RefreshCrystalPage();
    }

    public void RefreshCrystalPage()
    {
        var page = GetCrystalPageByRoleId(RoleId);
        if (page != UsingPage)
            UsePage(page, RoleEntity);
    }

    private void UsePage(CyrstalPage? page, Entity? entity)
    {
        AttachCrystals(null);
        UsingPage = page;
        AttachCrystals(entity);
    }

    private void AttachCrystals(Entity? entity)
    {
        if (UsingPage == null)
            return;

        foreach (var crystal in UsingPage.Crystals)
            crystal.Entity = entity;
    }

    private void UpdateCrystals()
    {
        if (UsingPage == null)
            return;

        foreach (var crystal in UsingPage.Crystals)
        {
            if (crystal.Entity != null)
                crystal.UpdateFrame();
        }
    }

    private void BuildCrystalPages(BattlePlayerData data)
    {
        // Null for charms that do not work in this mode, so that they are checked only once.
        var crystals = new Dictionary<uint, Crystal?>();
        foreach (var pageData in data.CrystalPages)
        {
            var page = new CyrstalPage { Data = pageData };
            CrystalPages.Add(page);
            foreach (var (id, level) in pageData.Crystals)
            {
                if (!crystals.TryGetValue(id, out var crystal) && LimitLevel(id, level) is > 0 and var limited)
                    crystals[id] = crystal = CreateCrystal(id, (int)limited);
                if (crystal != null)
                    page.Crystals.Add(crystal);
            }
        }
    }

    private uint LimitLevel(uint crystalId, uint level)
    {
        var config = GameConfig.Instance;
        return config.CrystalLimitModes.Contains(Context.CreateInfo.PvpMode) && Tables.GetRune(crystalId) is { } rune
            ? Math.Min(level, config.GetCrystalMaxLvl(rune.Quality))
            : level;
    }

    private Crystal? CreateCrystal(uint id, int level)
    {
        if (Crystal.GetCrystalRes(id) is not { LvlRes.Length: > 0 } res || res.ForbidModes.Contains(Context.Mode))
            return null;

        var type = res.LvlRes[Math.Min(level, res.LvlRes.Length) - 1].Type;
        if (TypeFactory.CreateInstance(type) is not Crystal crystal)
            return null;

        crystal.Initialize(this, res, level - 1);
        return crystal;
    }
}
