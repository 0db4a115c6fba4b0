using Platform;

namespace Server.Tests;

public sealed class IdentityTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("identity").FullName;

    private string SavedFile => Path.Combine(_folder, "identity.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_saved_identity_keeps_its_keys()
    {
        File.WriteAllText(SavedFile, """{"Device":"bea","Secret":"AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh8="}""");
        var identity = Identity.LoadOrCreate(_folder, "");
        Assert.Equal("bea", identity.DeviceId);
        Assert.Equal("2D7C180624E614A4F8E0E9A434C45EE754FC91363D90D84CE242B2D3038EB792", identity.KeyFor("harbour"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("""{"Device":"bea","Secret":null}""")]
    [InlineData("""{"Device":"bea","Secret":"no base64"}""")]
    [InlineData("""{"Device":"bea","Secret":"AAEC"}""")]
    public void A_damaged_file_is_set_aside_for_a_new_identity(string damaged)
    {
        File.WriteAllText(SavedFile, damaged);
        string key = Identity.LoadOrCreate(_folder, "").KeyFor("harbour");
        Assert.Equal(damaged, File.ReadAllText(SavedFile + ".damaged"));
        Assert.Equal(key, Identity.LoadOrCreate(_folder, "").KeyFor("harbour"));
    }
}
