using System.Buffers;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Tests.Records;

public sealed class RecordFolderTests : IDisposable
{
    private const string Name = "Purse.json";

    private readonly string _path = Directory.CreateTempSubdirectory("records").FullName;
    private readonly RecordCipher _cipher = new("0123456789abcdef"u8, "fedcba9876543210"u8);

    public void Dispose()
    {
        _cipher.Dispose();
        Directory.Delete(_path, recursive: true);
    }

    [Fact]
    public void A_file_holds_the_encrypted_text_and_nothing_else()
    {
        Save(12);
        byte[] first = File.ReadAllBytes(PathOf(Name));
        Save(12);

        using var aes = Aes.Create();
        aes.Key = "0123456789abcdef"u8.ToArray();
        Assert.Equal("""{"coins":12}""", Encoding.UTF8.GetString(aes.DecryptCbc(first, "fedcba9876543210"u8)));
        Assert.Equal(first, File.ReadAllBytes(PathOf(Name)));
    }

    [Fact]
    public void A_damaged_file_is_set_aside_and_restored_from_its_copy()
    {
        Assert.Equal((RecordFate.Missing, 0), Load());
        Save(5);
        File.WriteAllText(PathOf(Name), "spoilt");

        Assert.Equal((RecordFate.Restored, 5), Load());
        Assert.Equal((RecordFate.Read, 5), Load());
        Assert.Equal("spoilt", File.ReadAllText(PathOf(Name + ".damaged-1")));
    }

    [Fact]
    public void A_missing_file_is_restored_from_its_copy()
    {
        Save(5);
        File.Delete(PathOf(Name));

        Assert.Equal((RecordFate.Restored, 5), Load());
        Assert.True(File.Exists(PathOf(Name)));
    }

    [Fact]
    public void A_copy_that_cannot_be_completed_takes_no_room()
    {
        Directory.CreateDirectory(PathOf(Name + ".copy")); // A folder of that name can't be replaced.
        Save(5);
        Assert.False(File.Exists(PathOf(Name + ".copy.new")));
    }

    [Fact]
    public void A_folder_that_cannot_be_created_is_read_only_but_not_in_use()
    {
        File.WriteAllText(PathOf("obstacle"), "");
        using var folder = new RecordFolder(PathOf("obstacle"), _cipher);
        Assert.Equal((true, false), (folder.IsReadOnly, folder.IsInUse));
    }

    [Fact]
    public void When_file_and_copy_are_damaged_the_record_stays_as_it_was()
    {
        Save(5);
        File.WriteAllText(PathOf(Name), "spoilt");
        File.WriteAllText(PathOf(Name + ".copy"), "spoilt too");

        Assert.Equal((RecordFate.Lost, 0), Load());
        Save(1);
        Assert.Equal((RecordFate.Read, 1), Load());
        Assert.Equal("spoilt", File.ReadAllText(PathOf(Name + ".damaged-1")));
    }

    [Fact]
    public void A_folder_whose_files_became_read_only_in_a_backup_can_be_used_by_one_game()
    {
        Save(1);
        foreach (string file in Directory.GetFiles(_path))
            File.SetAttributes(file, FileAttributes.ReadOnly);
        using (var first = new RecordFolder(_path, _cipher))
        using (var second = new RecordFolder(_path, _cipher))
        {
            Assert.Equal((false, true), (first.IsReadOnly, second.IsInUse));
            first.Save(Name, new Purse { coins = 2 });
            Assert.False(File.Exists(PathOf("Waiting.json"))); // The record is in its own file.
        }

        File.SetAttributes(PathOf("in-use"), FileAttributes.Normal); // Otherwise, Windows couldn't delete it.
    }

    [Fact]
    public void A_second_game_on_the_same_folder_writes_and_deletes_nothing_but_remembers_its_own_records()
    {
        using var first = new RecordFolder(_path, _cipher);
        first.Save(Name, new Purse { coins = 3 });
        using (var second = new RecordFolder(_path, _cipher))
        {
            Assert.Equal((true, true), (second.IsReadOnly, second.IsInUse));
            second.Save(Name, new Purse { coins = 99 });
            second.Delete(Name);
            var own = new Purse();
            second.Load(Name, ref own);
            Assert.Equal(99, own.coins);
        }

        var purse = new Purse();
        Assert.Equal(RecordFate.Read, first.Load(Name, ref purse));
        Assert.Equal(3, purse.coins);
    }

    [Fact]
    public void A_save_that_cannot_replace_the_file_is_still_read_and_replaces_it_later()
    {
        Directory.CreateDirectory(PathOf(Name)); // A folder of that name can't be replaced, like a file on Windows that another program is reading.
        using (var folder = new RecordFolder(_path, _cipher))
        {
            Assert.True(folder.Save(Name, new Purse { coins = 7 }));
            var purse = new Purse();
            Assert.Equal(RecordFate.Read, folder.Load(Name, ref purse));
            Assert.Equal(7, purse.coins);
        }

        Directory.Delete(PathOf(Name));
        Assert.Equal((RecordFate.Read, 7), Load());
        Save(8);
        Assert.Equal((RecordFate.Read, 8), Load());
    }

    /// <summary>
    /// Writing fails at random, as on a full disk or while another program uses a file, and the game is killed again and again. A second game on the same
    /// folder reads what would be found after a kill at that moment.
    /// </summary>
    [Fact]
    public void After_a_kill_all_records_are_as_they_were_after_the_last_save_that_succeeded()
    {
        string[] names = [Name, "Levels.json", "Chapter/Progress.json"], files = [.. names, "Waiting.json"];
        var random = new Random(1);
        int[] saved = new int[names.Length];
        int failures = 0;
        for (int game = 0; game < 30; game++)
        {
            using var folder = new RecordFolder(_path, _cipher);
            int[] latest = [.. saved];
            folder.Saved += _ => Assert.Equal(latest, AfterKill());
            for (int i = 0; i < 20; i++)
            {
                string obstacle = PathOf(files[random.Next(files.Length)] + ".new"); // The first file that is written for a record.
                if (Directory.Exists(obstacle))
                    Directory.Delete(obstacle);
                else
                    Directory.CreateDirectory(obstacle);

                int one = random.Next(names.Length), other = random.Next(names.Length);
                bool isSaved = random.Next(3) switch
                {
                    0 => Change(one, 0),
                    1 => Change(one, random.Next(1, 100)),
                    _ => folder.SaveTogether(() => _ = Change(one, random.Next(100)) && Change(other, random.Next(100))),
                };
                if (isSaved)
                    saved = [.. latest];
                else
                    failures++;
                Assert.Equal(saved, AfterKill());
                Assert.Equal(latest, Read(folder));
            }

            bool Change(int record, int coins)
            {
                latest[record] = coins;
                if (coins == 0)
                    return folder.Delete(names[record]);
                var purse = new Purse { coins = coins };
                bool isSaved = folder.Save(names[record], purse);
                purse.coins = -1; // This change isn't saved, and mustn't be written later.
                return isSaved;
            }
        }

        Assert.InRange(failures, 100, 500);

        int[] AfterKill()
        {
            using var second = new RecordFolder(_path, _cipher);
            return Read(second);
        }

        int[] Read(RecordFolder folder) => [.. names.Select(name =>
        {
            var purse = new Purse();
            folder.Load(name, ref purse);
            return purse.coins;
        })];
    }

    [Fact]
    public void A_deleted_record_does_not_come_back()
    {
        Save(5);
        using (var folder = new RecordFolder(_path, _cipher))
            folder.Delete(Name);

        Assert.Equal((RecordFate.Missing, 0), Load());
    }

    [Fact]
    public async Task A_record_that_is_deleted_during_its_backup_does_not_come_back()
    {
        for (int i = 0; i < 20; i++)
        {
            var file = new RecordFile(PathOf(Name));
            file.Write("{}"u8, _cipher);
            var backup = Task.Run(() => file.WriteBackup(new ArrayBufferWriter<byte>()));
            SpinWait.SpinUntil(() => backup.IsCompleted || File.Exists(file.BackupPath + ".new"));
            file.Delete();
            await backup;
            Assert.Empty(Directory.GetFiles(_path));
        }
    }

    private void Save(int coins)
    {
        using var folder = new RecordFolder(_path, _cipher);
        folder.Save(Name, new Purse { coins = coins });
    }

    private (RecordFate Fate, int Coins) Load()
    {
        using var folder = new RecordFolder(_path, _cipher);
        var purse = new Purse();
        return (folder.Load(Name, ref purse), purse.coins);
    }

    private string PathOf(string name) => Path.Combine(_path, name);

    [Savable]
    public sealed class Purse
    {
        public int coins;
    }
}
