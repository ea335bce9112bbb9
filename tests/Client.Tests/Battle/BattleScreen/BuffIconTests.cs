/*
 * Checks the buff files of the package and reports the ids of those with an icon but no name or
 * description, after making sure that there are any.
 */
namespace Skirmish.Client.Tests.BattleScreen;

public sealed class BuffIconTests : SceneTest
{
    [Fact]
    public void Every_buff_with_an_icon_has_a_name_and_a_description()
    {
        var buffs = Package.List("Metas/BuffRes")
            .Select(file => ResMetaManager<BuffRes>.Instance.GetRes(uint.Parse(Path.GetFileNameWithoutExtension(file)))!)
            .Where(buff => buff.IconId != 0).ToList();
        Assert.NotEmpty(buffs);
        Assert.Empty(buffs.Where(buff => buff.GetLocalizadName() == "" || buff.GetLocalizadDesc() == "").Select(buff => buff.ResId));
    }
}
