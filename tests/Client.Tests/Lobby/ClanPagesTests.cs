using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public sealed class ClanPagesTests : SceneTest
{
    public ClanPagesTests() => Display.Size = new(960, 540);

    [Fact]
    public void Members_are_sorted_by_a_click_on_a_column_and_reversed_by_a_second_one()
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

        // The list starts at its top again, wherever the player had scrolled.
        IEnumerable<int> Listed()
        {
            page.MembersRoot.JumpTo(all.Count);
            Frames(3);
            Pointers.Click(page.MemberTabs.Btns[thisWeek].SceneNode);
            Frames(3);
            return page.MembersRoot.SceneNode.GetAllBelow<UICorpsMemberItem>().OrderByDescending(row => row.SceneNode.Position.Y)
                .Take(5).Select(row => int.Parse(row.TxtWeekContribution!.Text));
        }
    }

    [Fact]
    public void Events_without_parameters_have_an_empty_text() => Assert.All(
        Enum.GetValues<Msg.CORPSCHATTYPE>(), type => Assert.Equal("", ClanMessages.Describe(new(type, 0, [])).Msg));

    [Fact]
    public void The_editor_for_clan_logos_cycles_through_all_shapes_and_figures()
    {
        Gallery.Open(nameof(UIHallCorpsCreate));
        Frames(3);
        var editor = UIHallCorpsCreate.Instance.Logo;
        Assert.Equal(
            [GlobalConfig.Instance.CorpsLogoBgCnt, GlobalConfig.Instance.CorpsLogoFgCnt],
            editor.SceneNode.GetAllBelow<Row>().Select(CountLogos));

        uint CountLogos(Row arrows)
        {
            var (first, logos) = (editor.LogoId, 0u);
            do
            {
                Pointers.Click(arrows.SceneNode.GetAllBelow<Button>().Last().SceneNode);
                logos++;
            }
            while (editor.LogoId != first && logos < 100);
            return logos;
        }
    }
}
