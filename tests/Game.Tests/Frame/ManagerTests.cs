/*
 * Checks that a ManagerSingleton keeps its first instance, destroys a second one, and gives up its
 * place when the first is destroyed.
 */
namespace Fernway.Tests.Frame;

public class ManagerTests
{
    sealed class Keeper : ManagerSingleton<Keeper>;

    [Fact]
    public void The_second_manager_destroys_itself()
    {
        using var engine = new Engine();
        var first = engine.Tree.Persistent.Add<Keeper>();
        var second = engine.Tree.Persistent.Add<Keeper>();
        Assert.False(second.Alive);
        Assert.Same(first, Keeper.Instance);
        first.Destroy();
        Assert.Null(Keeper.InstanceOrNull);
    }
}
