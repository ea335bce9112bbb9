using System.Collections;

namespace Skirmish.Client;

/// <summary>Highlights all crystals before the battle begins.</summary>
[GameMode(GameMode.Robbery)]
public sealed class GssRobbery() : GssOverview("GameTargetTips_8")
{
    private const float BlinkTime = 2;

    private readonly List<SceneNode> _blinkObjs = [];

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var crystal in GameStuff.GameContext!.EntityMgr.QueryEntityByResId(GameConfig.Instance.RobberyMode.ScoreResId))
        {
            if (crystal.Performer?.ModelObj is { } model)
                _blinkObjs.Add(model);
        }
    }

    protected override IEnumerator Highlight()
    {
        ShowInstruction(4);
        yield return Wait.Seconds(2);

        var blink = ObjectBlinker.DoBlink(0.1f, _blinkObjs);
        for (var endTime = Clock.RealTime + BlinkTime; Clock.RealTime < endTime && blink.MoveNext();)
            yield return null;
        StopBlink();
    }

    // Overridden because the crystals are at the center of the map.
    protected override void MoveCamera() => LookAt(Map.GetCenterPos(), 0.5f);

    protected override void OnStop()
    {
        StopBlink();
        base.OnStop();
    }

    private void StopBlink()
    {
        ObjectBlinker.DoStopBlink(_blinkObjs);
        _blinkObjs.Clear();
    }
}
