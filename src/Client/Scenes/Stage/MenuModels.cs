/*
 * Shows one pooled model per role in a centred grid and keeps the models' controllers in a list.
 * OnCreate builds the camera and the grid, then schedules PlayNext. OnUpdate turns the listed
 * models towards the mouse, while PlayNext moves them on to the next animation through one shared
 * counter.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The fighters as the lobby shows them: large, each playing its special animations in turn.</summary>
public sealed class MenuModels : Showcase
{
    private const float RepeatSeconds = 2.2f;

    private const int PerRow = 7;
    private const float ColumnWidth = 1.75f;
    private const float RowHeight = 2.3f;

    private readonly List<CharacterSpineCtrl> _models = [];
    private Camera _camera = null!;
    private int _animation;

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        _camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.55f, 0) }.Add<Camera>();
        var roles = Tables.Roles.Datas;
        // Rounds up, so 8 roles need 2 rows. The camera then fits the rows or the full width at
        // 16:9, whichever needs more height.
        var rows = (roles.Count + PerRow - 1) / PerRow;
        (_camera.HalfHeight, _camera.Background) = (Math.Max(rows * RowHeight, PerRow * ColumnWidth * 9 / 16) / 2 + 0.2f, Theme.Panel);
        for (var i = 0; i < roles.Count; i++)
        {
            var node = GameObjectPoolMgr.Alloc($"AbRes/Role/role{roles[i].Id}_0_show", SceneNode)!;
            // Centres the grid: column 0 is at x = -5.25, column 3 at 0. Of two rows, the first is
            // at y = 1.15.
            node.LocalPosition = new(ColumnWidth * (i % PerRow - (PerRow - 1) / 2f), RowHeight * ((rows - 1) / 2f - i / PerRow), 0);
            _models.Add(node.Get<CharacterSpineCtrl>()!);
        }
        Delay(PlayNext, 0.5f, RepeatSeconds);
    }

    /// <summary>The models look at the pointer.</summary>
    protected override void OnUpdate()
    {
        var pointer = _camera.ScreenToWorld(new(Pointers.Mouse.Position, 0)).Flat;
        foreach (var model in _models)
            model.SceneNode.Get<BaseLookAt>()!.LookAt(pointer - model.SceneNode.Position.Flat);
    }

    private void PlayNext()
    {
        foreach (var model in _models)
        {
            var animations = SpineSettings.Instance.GetAnimFilter(model.SpineAnim.skeleton!.Data.AnimFilter)!.Split('|');
            // Each list wraps at its own length: at counter 4, a model with 3 animations plays
            // index 1.
            model.PlayMainAnim(animations[_animation % animations.Length], AnimMode.Once, AnimLayerMask.All, 0, 0);
        }
        _animation++;
    }
}
