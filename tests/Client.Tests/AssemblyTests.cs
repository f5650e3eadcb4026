namespace Vorsk.Client.Tests;

public class AssemblyTests
{
    [Fact]
    public void Loads() => Assert.NotNull(System.Reflection.Assembly.Load("Vorsk.Client"));
}
