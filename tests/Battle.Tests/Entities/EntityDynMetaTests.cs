/*
 * Checks that the settings an entity holds for its components keep their concrete types through
 * JSON, and that Refresh fits the list to the components of a record.
 */
namespace Skirmish.Battle.Tests;

public class EntityDynMetaTests
{
    [Fact]
    public void Settings_of_an_entity_are_stored_with_their_class_name_and_unknown_classes_are_read_as_null()
    {
        var data = new EntityDynMeta
        {
            Metas = [new DynPathMoveMeta { PathId = 5 }, null, new DynPerformerResData { ResPath = "cart" }],
        };
        var text = JsonRecord.Write(data);

        var restored = JsonRecord.Read<EntityDynMeta>(text)!;
        Assert.Equal(5u, Assert.IsType<DynPathMoveMeta>(restored.Metas[0]).PathId);
        Assert.Null(restored.Metas[1]);
        Assert.Equal("cart", Assert.IsType<DynPerformerResData>(restored.Metas[2]).ResPath);

        // An unknown class name turns only its own item into null instead of failing the whole
        // read.
        Assert.Null(JsonRecord.Read<EntityDynMeta>(text.Replace("DynPathMoveMeta", "Unknown"))!.Metas[0]);
    }

    [Fact]
    public void Refresh_adapts_the_settings_to_the_components_and_keeps_existing_values()
    {
        var record = new EntityRes { ComMetas = [BattleFixture.Com<ComTransform2D>(), BattleFixture.Com<ComPathMove>()] };
        // The record has no component for DynPerformerResData, so that item is dropped, while the
        // path settings keep the value 5.
        var data = new EntityDynMeta { Metas = [new DynPerformerResData(), new DynPathMoveMeta { PathId = 5 }] };
        data.Refresh(record);
        Assert.Equal(5u, Assert.IsType<DynPathMoveMeta>(Assert.Single(data.Metas)).PathId);

        // Without a record the list stays as it is.
        data.Refresh(null);
        Assert.Single(data.Metas);
    }
}
