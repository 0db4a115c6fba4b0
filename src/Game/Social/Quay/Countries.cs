namespace Korb_Mirel;

/// <summary>Where players can come from. Records and harbours know a place by its English name; each language has its own names and order.</summary>
public static class Countries
{
    private const string Order = "Countries_Order"; // Of the codes. Whatever it leaves out comes last.

    /// <summary>The code by which the texts know a place, and its name.</summary>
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
        .Select(place => place.Split(' ', 2)).ToDictionary(place => place[1], place => place[0]);

    /// <summary>Names by which some places are told, and those by which they stand in the list.</summary>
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

    /// <summary>Neap, and then all others as a reader looks for them.</summary>
    public static string[] All()
    {
        List<string> order = [.. LocalizationManager.Localize(Order).Split(' ')];
        return [.. _codes.OrderBy(place => place.Value == "Neap" ? -1L : (uint)order.IndexOf(place.Value)).Select(place => place.Key)];
    }

    public static string Listed(string country) => _otherNames.GetValueOrDefault(country, country);

    /// <returns>In the player's language, as far as it is known there.</returns>
    public static string Say(string country) => _codes.TryGetValue(Listed(country), out string? code) ? LocalizationManager.Localize($"Country_{code}") : country;
}
