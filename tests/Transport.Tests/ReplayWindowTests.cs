namespace Skirmish.Transport.Tests;

public class ReplayWindowTests
{
    [Theory]
    [InlineData(2)]
    [InlineData(63)]
    [InlineData(64)]
    [InlineData(65)]
    [InlineData(1000)]
    public void Each_number_is_accepted_once(ulong step)
    {
        var window = new ReplayWindow();
        Assert.True(window.IsNew(1));
        Assert.True(window.IsNew(1 + step));
        Assert.False(window.IsNew(1));
        Assert.False(window.IsNew(1 + step));

        // Datagrams may arrive out of order.
        Assert.True(window.IsNew(step));
        Assert.False(window.IsNew(step));
    }
}
