using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public sealed class ClanPagesTests : SceneTest
{
    public ClanPagesTests() => Display.Size = new(960, 540);

    [Fact]
    public void A_press_on_a_column_begins_with_the_most_and_a_second_one_with_the_least()
    {
        const int thisWeek = 4;
        Gallery.Open(nameof(UIHallCorps));
        Frames(3);
        UIHallCorps.Instance.Pages.Show(1);
        Frames(3);
        var page = UIHallCorps.Instance.SceneNode.GetBelow<UIHallCorpsMembers>()!;
        var all = CorpsManager.Instance.MemberList.Select(member => (int)member.WeekContribution).Order().ToList();
        Assert.Equal(all.AsEnumerable().Reverse().Take(5), Listed());
        Assert.Equal(all.Take(5), Listed());

        IEnumerable<int> Listed()
        {
            Pointers.Click(page.MemberTabs.Btns[thisWeek].SceneNode);
            Frames(3);
            return page.MembersRoot.SceneNode.GetAllBelow<UICorpsMemberItem>().OrderByDescending(row => row.SceneNode.Position.Y)
                .Take(5).Select(row => int.Parse(row.TxtWeekContribution!.Text));
        }
    }

    [Fact]
    public void News_that_do_not_say_whom_they_are_about_stay_blank() => Assert.All(
        Enum.GetValues<Msg.CORPSCHATTYPE>(), type => Assert.Equal("", ClanMessages.Describe(new(type, 0, [])).Msg));

    [Fact]
    public void Every_shape_and_figure_can_be_chosen_for_the_sign_and_after_the_last_comes_the_first()
    {
        Gallery.Open(nameof(UIHallCorpsCreate));
        Frames(3);
        var editor = UIHallCorpsCreate.Instance.Logo;
        Assert.Equal([GlobalConfig.Instance.CorpsLogoBgCnt, GlobalConfig.Instance.CorpsLogoFgCnt], editor.SceneNode.GetAllBelow<Row>().Select(CountSigns));

        uint CountSigns(Row arrows)
        {
            var (first, signs) = (editor.LogoId, 0u);
            do
            {
                Pointers.Click(arrows.SceneNode.GetAllBelow<Button>().Last().SceneNode);
                signs++;
            }
            while (editor.LogoId != first && signs < 100);
            return signs;
        }
    }
}
