/*
 * Makes the models of map entities blink, passing over entities without a performer or a model.
 */
namespace Skirmish.Client;

public sealed class GcEntityBlink : GuideAction<GcEntityBlinkMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.MapEntities(Meta.EntId))
        {
            if (entity.Performer?.ModelObj is { } model)
                ObjectBlinker.AddBlink(model, Meta.Itvl, Meta.Duration);
        }
    }
}
