using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle of this machine alone, in which the page does what a player would.</summary>
public abstract class PlayedBattle : Showcase
{
    private LocalBattle _battle = null!;

    protected sealed override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        _battle = LocalBattle.Open(5, role: 11);
    }

    protected sealed override void OnUpdate()
    {
        if (_battle.Running)
            Play();
    }

    /// <summary>In each frame, once the battle runs.</summary>
    protected abstract void Play();
}
