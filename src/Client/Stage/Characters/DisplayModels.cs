namespace Skirmish.Client;

/// <summary>Creates models for screens outside of a battle. The methods return null if the model does not exist.</summary>
public static class DisplayModels
{
    extension(Util)
    {
        /// <summary>Creates a fighter in its pose for menus, or in its battle form if it has none.</summary>
        public static SceneNode? CreateRoleObj(uint roleId, uint skinId, SceneNode parentNode)
        {
            var model = Create(roleId, "_show", skinId, parentNode);
            if (model && model.GetBelow<SkeletonAnimation>() is { } skeleton)
                skeleton.SceneNode.GetOrAdd<SpineAudioEventMonitor>();
            return model;
        }

        /// <summary>Creates any other entity as it looks in battle.</summary>
        public static SceneNode? CreateEntityObj(uint resId, uint skinId, SceneNode parentNode) =>
            Create(resId, "", skinId, parentNode);

        /// <summary>Creates the ghost of a dead player, as in the survival mode.</summary>
        public static SceneNode? CreateGorlinObj(uint skinId, SceneNode parentNode) =>
            Util.CreateEntityObj(GameConfig.Instance.SurvivalMode.GhostResId, skinId, parentNode);

        public static SceneNode? CreateGraveObj(uint skinId, SceneNode parentNode) =>
            Util.CreateEntityObj(GameConfig.Instance.GraveResId, skinId, parentNode);
    }

    private static SceneNode? Create(uint resId, string suffix, uint skinId, SceneNode parent)
    {
        if (ResMetaManager<EntityRes>.Instance.GetRes(resId) is not { } entity)
            return null;
        var path = SkinUtility.Find<SceneNode>(entity.PerformerRes.ResPath + suffix, skinId);
        var model = ResourceManagerExt.LoadAndInstantiate(path, parent);
        SkinUtility.ApplySkin(model, skinId);
        return model;
    }
}
