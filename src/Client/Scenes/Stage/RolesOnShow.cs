/*
 * Sets up a gallery of pooled role models, seven to a row, under a camera sized to hold them.
 * After OnCreate, two things act on the stored controllers: OnUpdate aims their gaze every frame,
 * and Perform starts their next animation at intervals. The counter that picks the animation is
 * common to the models, whose lists may differ in length.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The fighters as the lobby shows them: large, each playing its special animations in turn.</summary>
public sealed class RolesOnShow : Showcase
{
    private const float RepeatSeconds = 2.2f;

    private const int PerRow = 7;
    private const float Across = 1.75f;
    private const float Down = 2.3f;

    private readonly List<CharacterSpineCtrl> _models = [];
    private Camera _camera = null!;
    private int _trick;

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        _camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.55f, 0) }.Add<Camera>();
        var roles = Tables.Roles.Datas;
        // Integer division that rounds up: 7 roles give 1 row, 15 give 3.
        var rows = (roles.Count + PerRow - 1) / PerRow;
        (_camera.HalfHeight, _camera.Background) = (Math.Max(rows * Down, PerRow * Across * 9 / 16) / 2 + 0.2f, Theme.Panel);
        for (var i = 0; i < roles.Count; i++)
        {
            var node = GameObjectPoolMgr.Alloc($"AbRes/Role/role{roles[i].Id}_0_show", SceneNode)!;
            // The remainder picks the column and the quotient the row. Role 8 is in column 1 of
            // the second row, so its x is -3.5.
            node.LocalPosition = new(Across * (i % PerRow - (PerRow - 1) / 2f), Down * ((rows - 1) / 2f - i / PerRow), 0);
            _models.Add(node.Get<CharacterSpineCtrl>()!);
        }
        Delay(Perform, 0.5f, RepeatSeconds);
    }

    /// <summary>The models look at the pointer.</summary>
    protected override void OnUpdate()
    {
        var pointer = _camera.ScreenToWorld(new(Pointers.Mouse.Position, 0)).Flat;
        foreach (var model in _models)
            model.SceneNode.Get<BaseLookAt>()!.LookAt(pointer - model.SceneNode.Position.Flat);
    }

    private void Perform()
    {
        // The skeleton's filter yields names separated by bars. The modulo keeps the index inside
        // a shorter list: counter 5 with 2 names plays index 1.
        foreach (var model in _models)
        {
            var tricks = SpineSettings.Instance.GetAnimFilter(model.SpineAnim.skeleton!.Data.AnimFilter)!.Split('|');
            model.PlayMainAnim(tricks[_trick % tricks.Length], AnimMode.Once, AnimLayerMask.All, 0, 0);
        }
        _trick++;
    }
}
