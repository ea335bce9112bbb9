using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>What lessons can do in a battle beyond those that newcomers meet, as <c>records/GuideRes/90.json</c> puts it together.</summary>
public sealed class EveryLesson : Showcase
{
    private const uint Lesson = 90;

    private LocalBattle _battle = null!;
    private Guide? _guide;

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        _battle = LocalBattle.Open(5, role: 11);
    }

    protected override void OnUpdate()
    {
        if (!_battle.Running)
            return;
        if (_guide == null)
        {
            _guide = new(ResMetaManager<GuideRes>.Instance.GetRes(Lesson)!);
            _guide.Start();
        }
        _guide.Update();
    }

    protected override void OnDestroy() => _guide?.End();
}
