using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>All animated characters of battles in two blocks, one per row, each with all of its animations.</summary>
public sealed class Characters : Showcase
{
    private const float ColumnWidth = 1.42f;
    private const float RowHeight = 1.62f;

    private static readonly string[] Models =
    [
        .. Tables.Roles.Datas.Select(role => $"Role/role{role.Id}_0"),
        "Unit/u101_0", "Unit/u545_0", "Unit/u546_0", "Unit/u1310_0", "Unit/ghost_0",
    ];

    private static readonly string[] Animations =
        ["stand", "walk", "leave", "atk01_1", "atk01_2", "skill01", "skill02", "skill03", "hit", "dizzy", "dead", "born", "idle_show"];

    private readonly List<(CharacterSpineCtrl Model, string Animation)> _models = [];

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        var rows = (Models.Length + 1) / 2;
        var top = rows * RowHeight / 2 + 0.6f;
        var camera = new SceneNode("Camera", SceneNode).Add<Camera>();
        (camera.HalfHeight, camera.Background) =
            (Math.Max(top, (Animations.Length + 0.5f) * ColumnWidth * 9 / 16), new(0.75f, 0.73f, 0.64f));
        for (var block = 0; block < 2; block++)
        {
            for (var column = 0; column < Animations.Length; column++)
            {
                var x = (column + 0.5f - Animations.Length * (1 - block)) * ColumnWidth;
                AddLabel(Animations[column], new(x, top - 0.3f));
                for (var row = 0; row < rows && block * rows + row < Models.Length; row++)
                    Add(Models[block * rows + row], Animations[column], new(x, top - 2 - row * RowHeight));
            }
        }
        Delay(PlayNext, 0, 1.6f);
    }

    private void AddLabel(string animation, Vector2 position)
    {
        var text = new SceneNode(animation, SceneNode) { LocalPosition = new(position, 0) }.Add<TextRenderer>();
        (text.Text, text.Size, text.Color) = (animation, 0.24f, Theme.Backdrop);
    }

    private void Add(string key, string animation, Vector2 position)
    {
        var node = GameObjectPoolMgr.Alloc("AbRes/" + key, SceneNode, new(position, 0), Vector3.One, Quaternion.Identity)!;
        GameObjectPoolMgr.Alloc("AbRes/Common/ShadowCircle", SceneNode, new(position, 0), Vector3.One, Quaternion.Identity);

        var model = node.Get<CharacterSpineCtrl>()!;
        (model.IsMoving, model.MoveSpeed, model.Front) = (animation is "walk" or "leave", model.DefaultSpeed, animation != "leave");
        _models.Add((model, animation));
    }

    private void PlayNext()
    {
        foreach (var (model, animation) in _models)
        {
            model.StopAnim(null, AnimLayer.Main);
            if (animation == "hit")
                model.PlayAnim(animation, AnimMode.Once, AnimLayer.Expression);
            else
                model.PlayMainAnim(animation, animation == "dead" ? AnimMode.Clamp : animation == "dizzy" ? AnimMode.Loop : AnimMode.Once,
                animation.StartsWith("atk", StringComparison.Ordinal) ? AnimLayerMask.Body : AnimLayerMask.All);
        }
    }
}
