namespace Skirmish.Client;

public static class AwardRows
{
    extension(RowList rows)
    {
        public void FillAwards(IEnumerable<Msg.Award> awards) =>
            rows.Fill(awards, (UIAwardItem item, Msg.Award award) => item.InitAward(award));
    }
}
