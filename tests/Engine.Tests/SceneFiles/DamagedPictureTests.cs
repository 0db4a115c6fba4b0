using Engine.SceneFiles;

namespace Engine.Tests.SceneFiles;

public sealed class DamagedPictureTests
{
    [Fact]
    public void A_scene_is_shown_without_the_pictures_whose_files_are_damaged_or_missing()
    {
        string folder = Directory.CreateTempSubdirectory("damaged").FullName;
        var types = new SceneTypes(typeof(DamagedPictureTests).Assembly);
        using (var app = new App(new AppSettings { SaveFolder = folder, ContentFolder = folder, IsScripted = true }))
        {
            app.Assets.Mount(new Files(types));
            Scene scene = new SceneStore(app.Assets, types).Build("Room", app);
            app.Scenes.Enter(scene);
            scene.Find("Later")!.Show();
            app.TakeScreenshot().Dispose();
            Assert.All(scene.FindAll<Picture>(), picture => Assert.True(picture.IsOn)); // Otherwise a button with such a picture couldn't be pressed.
        }

        Directory.Delete(folder, recursive: true);
    }

    private sealed class Files(SceneTypes types) : IAssetSource
    {
        public Stream? Open(string path) => path switch
        {
            "pictures.json" => new MemoryStream("""[{"Name":"torn","File":"torn"},{"Name":"late","File":"torn"},{"Name":"empty","File":"empty"},{"Name":"gone","File":"gone"},{"Name":"whole","File":"whole"}]"""u8.ToArray()),
            "torn" => new MemoryStream(Picture()[..40]),
            "empty" => new MemoryStream(),
            "whole" => new MemoryStream(Picture()),
            "scenes/Room.pack" => new MemoryStream(Pack()),
            _ => null,
        };

        private static byte[] Picture()
        {
            using var picture = new SkiaSharp.SKBitmap(2, 2);
            return picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
        }

        private byte[] Pack()
        {
            var mistakes = new Mistakes();
            SceneModel room = new SceneCompiler(types).Compile("Room", "", [("room.scene", """
                scene Room
                Torn: Picture art=torn
                Empty: Picture art=empty
                Gone: Picture art=gone
                Whole: Picture art=whole
                Later: +hidden Picture art=late
                """)], mistakes);
            Assert.Empty(mistakes);
            return SceneCompiler.Pack(room);
        }
    }
}
