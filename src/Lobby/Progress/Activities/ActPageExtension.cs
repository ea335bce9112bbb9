namespace Skirmish.Lobby;

public static class ActPageExtension
{
    extension(ActPage page)
    {
        /// <summary>A page without a start is already active. A page without an end is not shown.</summary>
        public bool IsActive
        {
            get
            {
                var now = ServerClock.Instance.GetSvrDateTime();
                return (page.Start == "" || now >= Utility.ToDate(page.Start)) && page.End != "" && now < Utility.ToDate(page.End);
            }
        }
    }
}
