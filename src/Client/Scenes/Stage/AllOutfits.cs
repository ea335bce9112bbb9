using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>All fighters in all of their outfits, including the effects around them.</summary>
public sealed class AllOutfits : Showcase
{
    private const float ColumnWidth = 1.5f, RowHeight = 2;

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        var outfits = Tables.Skins.Dict.Values.OrderBy(skin => skin.Id).GroupBy(skin => skin.Id / 100).ToArray();
        var camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.6f, 0) }.Add<Camera>();
        (camera.HalfHeight, camera.Background) = (outfits.Length * ColumnWidth * 9 / 32 + 0.2f, Theme.Panel);
        foreach (var (column, role) in outfits.Index())
        {
            foreach (var (row, skin) in role.Index())
                Show(skin.Id, new((column - (outfits.Length - 1) / 2f) * ColumnWidth, (1 - row) * RowHeight, 0));
        }
    }

    private void Show(uint skin, Vector3 position)
    {
        var model = ResourceManagerExt.LoadAndInstantiate($"AbRes/Role/role{skin / 100}_0_show", SceneNode)!;
        model.LocalPosition = position;
        SkinUtility.ApplySkin(model, skin);
    }
}
