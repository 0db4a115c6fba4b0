namespace Server.Players;

/// <summary>The texts of the invitation page in one language. They are plain texts without placeholders, since the page names no player.</summary>
/// <param name="Language">The language's code in browsers, such as "en".</param>
/// <param name="Game">The game's name in this language.</param>
internal sealed record InvitationWords(string Language, string Game, string Title, string Text)
{
    private static readonly InvitationWords[] _all =
    [
        new("en", "The Long Ebb", "Somebody is waiting for you", "Copy this page's address and paste it into The Long Ebb, under Friends."),
        new("ar", "الجَزْر الطويل", "هناك من ينتظرك", "انسخ عنوان هذه الصفحة والصقه في «الجَزْر الطويل»، تحت «الأصدقاء»."),
        new("fr", "La Longue Marée basse", "Quelqu'un vous attend", "Copiez l'adresse de cette page et collez-la dans « La Longue Marée basse », sous Amis."),
        new("de", "Die lange Ebbe", "Jemand wartet auf dich", "Kopiere die Adresse dieser Seite und füge sie in „Die lange Ebbe“ unter Freunde ein."),
        new("el", "Η μεγάλη άμπωτη", "Κάποιος σε περιμένει", "Αντίγραψε τη διεύθυνση αυτής της σελίδας και επικόλλησέ την στη «Μεγάλη άμπωτη», στους Φίλους."),
        new("it", "La lunga bassa marea", "Qualcuno ti aspetta", "Copia l'indirizzo di questa pagina e incollalo in «La lunga bassa marea», sotto Amici."),
        new("pl", "Długi odpływ", "Ktoś na ciebie czeka", "Skopiuj adres tej strony i wklej go w grze „Długi odpływ”, w dziale Znajomi."),
        new("pt", "A longa maré baixa", "Alguém espera por você", "Copie o endereço desta página e cole no jogo “A longa maré baixa”, em Amigos."),
        new("ru", "Долгий отлив", "Вас кто-то ждёт", "Скопируйте адрес этой страницы и вставьте его в игре «Долгий отлив», в разделе «Друзья»."),
        new("tr", "Uzun Cezir", "Biri seni bekliyor", "Bu sayfanın adresini kopyala ve “Uzun Cezir” içinde Arkadaşlar'a yapıştır."),
        new("zh", "漫长的退潮", "有人在等你", "复制本页地址，粘贴到《漫长的退潮》的“好友”里。"),
        new("zh-Hant", "漫長的退潮", "有人在等你", "複製本頁網址，貼到《漫長的退潮》的「好友」裡。"),
        new("da", "Den lange ebbe", "Nogen venter på dig", "Kopiér sidens adresse, og sæt den ind i »Den lange ebbe« under Venner."),
        new("ja", "長い引き潮", "誰かが待っています", "このページのアドレスをコピーして、『長い引き潮』の「友だち」に貼ってください。"),
        new("ko", "긴 썰물", "누군가 기다리고 있어요", "이 페이지의 주소를 복사해서 「긴 썰물」의 ‘친구’에 붙여 넣으세요."),
        new("ms", "Surut yang Panjang", "Ada orang menunggu anda", "Salin alamat halaman ini dan tampal dalam “Surut yang Panjang”, di bawah Kawan."),
        new("es", "La larga bajamar", "Alguien te espera", "Copia la dirección de esta página y pégala en «La larga bajamar», en Amigos."),
        new("sv", "Den långa ebben", "Någon väntar på dig", "Kopiera sidans adress och klistra in den i ”Den långa ebben”, under Vänner."),
        new("vi", "Kỳ triều rút dài", "Có người đang chờ bạn", "Hãy chép địa chỉ trang này rồi dán vào “Kỳ triều rút dài”, ở mục Bạn bè."),
        new("nl", "De lange eb", "Er wacht iemand op je", "Kopieer het adres van deze pagina en plak het in ‘De lange eb’, onder Vrienden."),
        new("cs", "Dlouhý odliv", "Někdo na tebe čeká", "Zkopíruj adresu této stránky a vlož ji do hry „Dlouhý odliv“, do části Přátelé."),
        new("he", "השפל הארוך", "מישהו מחכה לך", "להעתיק את כתובת הדף הזה ולהדביק אותה ב„השפל הארוך”, במסך „חברים”."),
        new("id", "Surut Panjang", "Ada yang menunggumu", "Salin alamat halaman ini dan tempel di “Surut Panjang”, di bagian Teman."),
        new("th", "น้ำลงยาวนาน", "มีคนรอคุณอยู่", "คัดลอกที่อยู่ของหน้านี้ แล้ววางในเกม “น้ำลงยาวนาน” ที่หน้า “เพื่อน”"),
        new("hu", "A hosszú apály", "Valaki vár rád", "Másold ki ennek az oldalnak a címét, és illeszd be „A hosszú apály” játékba, a Barátok alá."),
        new("hi", "लंबा भाटा", "कोई आपका इंतज़ार कर रहा है", "इस पन्ने का पता कॉपी करें और “लंबा भाटा” में, “दोस्त” में चिपकाएँ।"),
    ];

    /// <summary>Returns the texts in the first wanted language that there is, or in English.</summary>
    /// <param name="wanted">Codes of languages, such as "de-AT", the preferred one first.</param>
    public static InvitationWords For(IEnumerable<string> wanted)
    {
        foreach (string language in wanted)
        {
            string name = language is "zh-TW" or "zh-HK" or "zh-MO" || language.StartsWith("zh-Hant", StringComparison.OrdinalIgnoreCase) ? "zh-Hant" : language.Split('-')[0];
            if (Array.Find(_all, words => words.Language.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } found)
                return found;
        }

        return _all[0];
    }
}
