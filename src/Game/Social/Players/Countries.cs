namespace Korb_Mirel;

/// <summary>
/// The countries that players can come from. Saved games and servers store their English names; the game's texts have their names in all languages.
/// </summary>
public static class Countries
{
    private const string Order = "Countries_Order"; // The key of the text that has all codes in the language's order. Missing ones come last.

    /// <summary>The ISO code of each country, such as "DE", by its English name. The key of the translated name is "Country_" and the code.</summary>
    private static readonly Dictionary<string, string> _codes = """
        Neap Neap,
        AF Afghanistan, AL Albania, DZ Algeria, AD Andorra, AO Angola, AG Antigua and Barbuda, AR Argentina, AM Armenia, AU Australia, AT Austria, AZ Azerbaijan,
        BS Bahamas, BH Bahrain, BD Bangladesh, BB Barbados, BY Belarus, BE Belgium, BZ Belize, BJ Benin, BT Bhutan, BO Bolivia, BA Bosnia and Herzegovina, BW Botswana,
        BR Brazil, BN Brunei, BG Bulgaria, BF Burkina Faso, BI Burundi, CV Cabo Verde, KH Cambodia, CM Cameroon, CA Canada, CF Central African Republic, TD Chad,
        CL Chile, CN China, CO Colombia, KM Comoros, CG Congo, CR Costa Rica, HR Croatia, CU Cuba, CY Cyprus, CZ Czech Republic, CD Democratic Republic of the Congo,
        DK Denmark, DJ Djibouti, DM Dominica, DO Dominican Republic, EC Ecuador, EG Egypt, SV El Salvador, GQ Equatorial Guinea, ER Eritrea, EE Estonia, SZ Eswatini,
        ET Ethiopia, FJ Fiji, FI Finland, FR France, GA Gabon, GM Gambia, GE Georgia, DE Germany, GH Ghana, GR Greece, GD Grenada, GT Guatemala, GN Guinea,
        GW Guinea-Bissau, GY Guyana, HT Haiti, HN Honduras, HK Hong Kong, HU Hungary, IS Iceland, IN India, ID Indonesia, IR Iran, IQ Iraq, IE Ireland, IL Israel,
        IT Italy, CI Ivory Coast, JM Jamaica, JP Japan, JO Jordan, KZ Kazakhstan, KE Kenya, KI Kiribati, XK Kosovo, KW Kuwait, KG Kyrgyzstan, LA Laos, LV Latvia,
        LB Lebanon, LS Lesotho, LR Liberia, LY Libya, LI Liechtenstein, LT Lithuania, LU Luxembourg, MG Madagascar, MW Malawi, MY Malaysia, MV Maldives, ML Mali,
        MT Malta, MH Marshall Islands, MR Mauritania, MU Mauritius, MX Mexico, FM Micronesia, MD Moldova, MC Monaco, MN Mongolia, ME Montenegro, MA Morocco,
        MZ Mozambique, MM Myanmar, NA Namibia, NR Nauru, NP Nepal, NL Netherlands, NZ New Zealand, NI Nicaragua, NE Niger, NG Nigeria, KP North Korea,
        MK North Macedonia, NO Norway, OM Oman, PK Pakistan, PW Palau, PS Palestine, PA Panama, PG Papua New Guinea, PY Paraguay, PE Peru, PH Philippines, PL Poland,
        PT Portugal, QA Qatar, RO Romania, RU Russia, RW Rwanda, KN Saint Kitts and Nevis, LC Saint Lucia, VC Saint Vincent and the Grenadines, WS Samoa, SM San Marino,
        ST Sao Tome and Principe, SA Saudi Arabia, SN Senegal, RS Serbia, SC Seychelles, SL Sierra Leone, SG Singapore, SK Slovakia, SI Slovenia, SB Solomon Islands,
        SO Somalia, ZA South Africa, KR South Korea, SS South Sudan, ES Spain, LK Sri Lanka, SD Sudan, SR Suriname, SE Sweden, CH Switzerland, SY Syria, TW Taiwan,
        TJ Tajikistan, TZ Tanzania, TH Thailand, TL Timor Leste, TG Togo, TO Tonga, TT Trinidad and Tobago, TN Tunisia, TR Turkey, TM Turkmenistan, TV Tuvalu, UG Uganda,
        UA Ukraine, AE United Arab Emirates, GB United Kingdom, US United States, UY Uruguay, UZ Uzbekistan, VU Vanuatu, VA Vatican City, VE Venezuela, VN Vietnam,
        YE Yemen, ZM Zambia, ZW Zimbabwe
        """
        .Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(country => country.Split(' ', 2)).ToDictionary(country => country[1], country => country[0]);

    /// <summary>English names that the server or older saves may use for a country, each with the name that the game uses.</summary>
    private static readonly Dictionary<string, string> _otherNames = new()
    {
        ["The Netherlands"] = "Netherlands",
        ["Czechia"] = "Czech Republic",
        ["Türkiye"] = "Turkey",
        ["Capo Verde"] = "Cabo Verde",
        ["Congo Republic"] = "Congo",
        ["Republic of the Congo"] = "Congo",
        ["Palestinian Territory"] = "Palestine",
        ["DR Congo"] = "Democratic Republic of the Congo",
        ["Curaçao"] = "Curacao",
        ["Timor-Leste"] = "Timor Leste",
        ["Federated States of Micronesia"] = "Micronesia",
    };

    /// <summary>The English names of all countries, in the alphabetical order of the player's language. Neap, an invented country, comes first.</summary>
    public static string[] All()
    {
        List<string> order = [.. LocalizationManager.Localize(Order).Split(' ')]; // As a uint, the index -1 of a missing country is the highest number.
        return [.. _codes.OrderBy(country => country.Value == "Neap" ? -1L : (uint)order.IndexOf(country.Value)).Select(country => country.Key)];
    }

    /// <summary>The English name that the game uses for a country, such as "Czech Republic" for "Czechia". An unknown name is returned as it is.</summary>
    public static string ListedName(string country) => _otherNames.GetValueOrDefault(country, country);

    /// <returns>The country's name in the player's language; unchanged if the country isn't in the list.</returns>
    public static string Translate(string country) =>
        _codes.TryGetValue(ListedName(country), out string? code) ? LocalizationManager.Localize($"Country_{code}") : country;
}
