namespace Skirmish.Client;

/// <summary>Models that stand in a screen, with no battle around them. None where there is no such model.</summary>
public static class DisplayModels
{
    extension(Util)
    {
        /// <summary>A fighter as he shows himself between battles, or in the battle's own guise.</summary>
        public static SceneNode? CreateRoleObj(uint roleId, uint skinId, SceneNode parentNode) =>
            Create(roleId, "_show", skinId, parentNode);

        /// <summary>Whatever else a battle knows, as it looks there.</summary>
        public static SceneNode? CreateEntityObj(uint resId, uint skinId, SceneNode parentNode) =>
            Create(resId, "", skinId, parentNode);

        public static SceneNode? CreateGorlinObj(uint skinId, SceneNode parentNode) =>
            Util.CreateEntityObj(GameConfig.Instance.SurvivalMode.GhostResId, skinId, parentNode);

        public static SceneNode? CreateGraveObj(uint skinId, SceneNode parentNode) =>
            Util.CreateEntityObj(GameConfig.Instance.GraveResId, skinId, parentNode);
    }

    private static SceneNode? Create(uint resId, string guise, uint skinId, SceneNode parent)
    {
        if (ResMetaManager<EntityRes>.Instance.GetRes(resId) is not { } entity)
            return null;
        var model = SkinUtility.Find<SceneNode>(entity.PerformerRes.ResPath + guise, skinId);
        var figure = ResourceManagerExt.LoadAndInstantiate(model, parent);
        SkinUtility.Dress(figure, skinId);
        return figure;
    }
}
