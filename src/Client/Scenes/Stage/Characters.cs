using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>All animated characters of battles in two blocks, one per row, each with all of its animations.</summary>
public sealed class Characters : Showcase
{
    private const float Across = 1.42f;
    private const float Down = 1.62f;

    private static readonly string[] Models = [.. Tables.Roles.Datas.Select(role => $"Role/role{role.Id}_0"), "Unit/u101_0", "Unit/u545_0", "Unit/u546_0", "Unit/u1310_0", "Unit/ghost_0"];

    private static readonly string[] Tricks =
        ["stand", "walk", "leave", "atk01_1", "atk01_2", "skill01", "skill02", "skill03", "hit", "dizzy", "dead", "born", "idle_show"];

    private readonly List<(CharacterSpineCtrl Model, string Trick)> _models = [];

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        var rows = (Models.Length + 1) / 2;
        var top = rows * Down / 2 + 0.6f;
        var camera = new SceneNode("Camera", SceneNode).Add<Camera>();
        (camera.HalfHeight, camera.Background) = (Math.Max(top, (Tricks.Length + 0.5f) * Across * 9 / 16), new(0.75f, 0.73f, 0.64f));
        for (var block = 0; block < 2; block++)
        {
            for (var column = 0; column < Tricks.Length; column++)
            {
                var x = (column + 0.5f - Tricks.Length * (1 - block)) * Across;
                Name(Tricks[column], new(x, top - 0.3f));
                for (var row = 0; row < rows && block * rows + row < Models.Length; row++)
                    Add(Models[block * rows + row], Tricks[column], new(x, top - 2 - row * Down));
            }
        }
        Delay(PlayNext, 0, 1.6f);
    }

    private void Name(string trick, Vector2 at)
    {
        var text = new SceneNode(trick, SceneNode) { LocalPosition = new(at, 0) }.Add<TextRenderer>();
        (text.Text, text.Size, text.Color) = (trick, 0.24f, Theme.Backdrop);
    }

    private void Add(string key, string trick, Vector2 at)
    {
        var node = GameObjectPoolMgr.Alloc("AbRes/" + key, SceneNode, new(at, 0), Vector3.One, Quaternion.Identity)!;
        GameObjectPoolMgr.Alloc("AbRes/Common/ShadowCircle", SceneNode, new(at, 0), Vector3.One, Quaternion.Identity);

        var model = node.Get<CharacterSpineCtrl>()!;
        (model.IsMoving, model.MoveSpeed, model.Front) = (trick is "walk" or "leave", model.DefaultSpeed, trick != "leave");
        _models.Add((model, trick));
    }

    private void PlayNext()
    {
        foreach (var (model, trick) in _models)
        {
            model.StopAnim(null, AnimLayer.Main);
            if (trick == "hit")
                model.PlayAnim(trick, AnimMode.Once, AnimLayer.Expression);
            else
                model.PlayMainAnim(trick, trick == "dead" ? AnimMode.Clamp : trick == "dizzy" ? AnimMode.Loop : AnimMode.Once,
                trick.StartsWith("atk", StringComparison.Ordinal) ? AnimLayerMask.Body : AnimLayerMask.All);
        }
    }
}
