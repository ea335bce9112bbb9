/*
 * Shows the bomb from the local player's point of view: the path and the light depend on
 * GameStuff.HostCamp. Each update polls which side is pushing, while path changes arrive through a
 * callback that lives from OnInitialize to OnUninitialize. ShowFinish is a coroutine that a caller
 * has to run at the end, while the component still exists.
 */
using System.Collections;

namespace Skirmish.Client;

/// <summary>The bomb that both sides push toward the enemy's goal.</summary>
public sealed class TwoWayEscortObjPerformer : CartPerformer<ComTwoWayEscortObject>
{
    private const float SecondExplosionDelay = 1.5f, EndDelay = 1;

    /// <summary>Shown while the own side pushes the bomb. <see cref="BackLightSprite"/> is shown while the enemy does.</summary>
    [Optional] public Sprite? FrontLightSprite;
    [Optional] public Sprite? BackLightSprite;

    public SceneNode Bomb;
    public string ExplodeEffect = "", ExplodeEffect2 = "";
    public float ExplodeTime = 5, ExplodeTime2 = 5;
    public string ExplodeAudio = "";

    /// <summary>The displayed path is that of the own side.</summary>
    protected override uint TrackCamp => GameStuff.HostCamp;

    public override void Warmup()
    {
        Warmupper.WarmupArtRes([TrackResPath, ExplodeEffect, ExplodeEffect2], 0);
        Warmupper.WarmupAudio(ExplodeAudio);
    }

    public override void UpdatePresentation()
    {
        if (Com is { } bomb)
        {
            // The value uint.MaxValue needs its own case, which alternates the sprites. Otherwise
            // it would be compared with HostCamp and shown as the enemy.
            ShowLight(bomb.CurrentOccupyCamp switch
            {
                0 => null,
                uint.MaxValue => IsBlinkOn ? FrontLightSprite : BackLightSprite,
                var camp => camp == GameStuff.HostCamp ? FrontLightSprite : BackLightSprite,
            });
        }
        base.UpdatePresentation();
    }

    /// <summary>Lets the goal of the losing side explode.</summary>
    public IEnumerator ShowFinish(uint finishCamp)
    {
        var goal = Com!.GetTargetEntity(GameCommon.OtherCamp(finishCamp))?.Performer?.PerformerObj as TwoWayEscortEndPerformer;
        // Half the goal's height above its node, so 1 unit for a height of 2. Without a displayed
        // goal the explosion happens at the bomb.
        var pos = goal ? goal.SceneNode.Position + new Vector3(0, goal.Height / 2, 0) : SceneNode.Position;
        FinishEffect.Show(ExplodeEffect, pos, 1, _entity.CampId, ExplodeTime);
        AudioManager.Instance.PlaySound(ExplodeAudio);
        GameWorld.Instance.GameCamera.AddShake(0.2f, SecondExplosionDelay);
        yield return Wait.Seconds(SecondExplosionDelay);

        if (goal)
            goal.Root.SetActive(false);
        // Both nodes stay hidden after the battle. OnInitialize shows the bomb again, and the
        // goal's performer does the same for its root.
        Bomb.SetActive(false);
        FinishEffect.Show(ExplodeEffect2, pos, 1, _entity.CampId, ExplodeTime2);
        yield return Wait.Seconds(EndDelay);
    }

    protected override GridPath GetGridPath(ComTwoWayEscortObject com) => com.GetGridPath(GameStuff.HostCamp);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Bomb.SetActive(true);
        if (Com is not { } bomb)
            return;
        ShowArea(bomb.Radius);
        bomb.PathUpdateCallback += OnPathUpdate;
    }

    protected override void OnUninitialize()
    {
        Com?.PathUpdateCallback -= OnPathUpdate;
        base.OnUninitialize();
    }
}
