namespace Skirmish.Battle;

[Resource("Metas/SurfaceDefine", ".json", false, ResStorageType.Resources)]
public class SurfaceDefine
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public bool IsGround = true;
    public string[] Sprites = [];
    public string FootEffect = "AbRes/Effects/paobu_XG_01";
    public bool FootEffectAttach;
    public RandomResItem[] DownEdgeResPath = [];
    public RandomResItem[] UpEdgeResPath = [];
    public RandomResItem[] SideEdgeResPath = [];
}
