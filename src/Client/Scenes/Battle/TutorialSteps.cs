using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>All tutorial steps for battles that the game's own tutorial does not use, from <c>records/GuideRes/90.json</c>.</summary>
public sealed class TutorialSteps : PlayedBattle
{
    private const uint Lesson = 90;

    private Guide? _guide;

    protected override void Play()
    {
        if (_guide == null)
        {
            _guide = new(ResMetaManager<GuideRes>.Instance.GetRes(Lesson)!);
            _guide.Start();
        }
        _guide.Update();
    }

    protected override void OnDestroy() => _guide?.End();
}
