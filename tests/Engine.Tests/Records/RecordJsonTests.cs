using System.Text.Json;

namespace Engine.Tests.Records;

public sealed class RecordJsonTests
{
    [Fact]
    public void Fields_are_written_in_order_and_unset_ones_as_empty_values()
    {
        Assert.Equal(
            """{"name":"","pages":3,"mood":2,"isLocked":true,"weight":0.5,"marks":[],"notes":[],"cover":{"colour":"red","size":0},"covers":[{"colour":"red","size":0}],"Room1lamps":[0,0],"Room1isOpen":false,"Room2lamps":[0,0],"Room2isOpen":false}""",
            RecordJson.ToText(new Diary { covers = new Cover[1] }));
    }

    [Fact]
    public void A_record_is_read_back_as_it_was_written()
    {
        var diary = new Diary
        {
            name = "สมุด \"a/b\" \n 🗝",
            mood = Mood.Glad,
            weight = 0.1f,
            marks = [true, false],
            notes = [new Note { key = 4, words = ["x", ""] }],
            cover = new Cover { size = long.MaxValue },
        };
        diary.rooms[1].lamps[1] = 7;

        string text = RecordJson.ToText(diary);
        Diary read = RecordJson.FromText<Diary>(text);

        Assert.Equal(text, RecordJson.ToText(read));
        Assert.Equal((diary.name, 0.1f, 7, ""), (read.name, read.weight, read.rooms[1].lamps[1], read.notes![0].words[1]));
    }

    [Fact]
    public void Saves_of_older_and_newer_versions_can_be_read()
    {
        Diary read = RecordJson.FromText<Diary>(
            """{ "weight": 2, "future": {"a": [1, {}]}, "pages": 5.0, "Room1lamps": [9], "Room2lamps": [1, 2, 3], "marks": null, "secret": 9, "written": "2020", "Pages": 8 }""");

        Assert.Equal((2f, 5, 3, true), (read.weight, read.pages, read.rooms[1].lamps.Length, read.isLocked));
        Assert.Equal([9, 0], read.rooms[0].lamps);
        Assert.Equal(default, read.written);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"pages":1""")]
    [InlineData("""{"pages":1} more""")]
    [InlineData("""{"pages":"one"}""")]
    [InlineData("""{"mood":1.5}""")]
    [InlineData("""{"covers":{}}""")]
    [InlineData("""{"GoldCoinCount":1}""")] // Another record's file.
    [InlineData("[]")]
    public void Damaged_text_and_other_records_are_refused(string text) => Assert.ThrowsAny<JsonException>(() => RecordJson.FromText<Diary>(text));

    [Fact]
    public void A_number_that_JSON_cannot_hold_is_saved_as_0()
    {
        Assert.Contains("\"weight\":0,", RecordJson.ToText(new Diary { weight = float.NaN }), StringComparison.Ordinal);
    }

    public enum Mood
    {
        Calm = 2,
        Glad = 5,
    }

    [Savable]
    public class Book
    {
        public string? name;
        public int pages = 3;
    }

    [Savable]
    public sealed class Diary : Book
    {
        public Mood mood = Mood.Calm;
        public bool isLocked = true;
        public float weight = 0.5f;
        public DateTime written;
        public DateTime[] read = [];
        public Unsaved? owner;
        public bool[]? marks;
        public List<Note>? notes;
        public Cover? cover;
        public Cover[] covers = [];
        [NumberedKeys("Room", 2)]
        public Room[] rooms = [new(), new()];
        public readonly int secret = 1;
        public static int Count = 1;
        public int Thickness { get; set; }
    }

    [Savable]
    public sealed class Cover
    {
        public string colour = "red";
        public long size;
    }

    [Savable]
    public sealed class Room
    {
        public int[] lamps = new int[2];
        public bool isOpen;
    }

    [Savable]
    public struct Note
    {
        public int key;
        public List<string> words;
    }

    public sealed class Unsaved
    {
        public int number = 1;
    }
}
