/*
 * Turns a text table into country records and finds them by two-letter code. Collection parses the
 * table when it is first read, one line at a time through Read, and keeps the list. FromAlpha2
 * walks that list from the start, so it can trigger the parsing too, and it sees a list that was
 * set from outside. The match is exact and case counts: DE finds Germany, while de finds nothing.
 * To add or change a country it is enough to edit its line in the table.
 */
using System.Globalization;

namespace Zelvora.Economy;

/// <summary>
/// The countries and territories of the standard of that name, in its order. Names are short enough for a label, so several share
/// one: only a code tells a country.
/// </summary>
public static class ISO3166
{
    /// <summary>One a line: two letters, three letters, number, name.</summary>
    private const string Table = """
        AF AFG 4 Afghanistan
        AX ALA 248 Åland Islands
        AL ALB 8 Albania
        DZ DZA 12 Algeria
        AS ASM 16 American Samoa
        AD AND 20 Andorra
        AO AGO 24 Angola
        AI AIA 660 Anguilla
        AQ ATA 10 Antarctica
        AG ATG 28 Antigua
        AR ARG 32 Argentina
        AM ARM 51 Armenia
        AW ABW 533 Aruba
        AU AUS 36 Australia
        AT AUT 40 Austria
        AZ AZE 31 Azerbaijan
        BS BHS 44 Bahamas
        BH BHR 48 Bahrain
        BD BGD 50 Bangladesh
        BB BRB 52 Barbados
        BY BLR 112 Belarus
        BE BEL 56 Belgium
        BZ BLZ 84 Belize
        BJ BEN 204 Benin
        BM BMU 60 Bermuda
        BT BTN 64 Bhutan
        BO BOL 68 Bolivia
        BQ BES 535 Bonaire
        BA BIH 70 Bosnia and Herzegovina
        BW BWA 72 Botswana
        BV BVT 74 Bouvet Island
        BR BRA 76 Brazil
        IO IOT 86 British Indian Ocean Territory
        BN BRN 96 Brunei Darussalam
        BG BGR 100 Bulgaria
        BF BFA 854 Burkina Faso
        BI BDI 108 Burundi
        CV CPV 132 Cabo Verde
        KH KHM 116 Cambodia
        CM CMR 120 Cameroon
        CA CAN 124 Canada
        KY CYM 136 Cayman Islands
        CF CAF 140 Central African Republic
        TD TCD 148 Chad
        CL CHL 152 Chile
        CN CHN 156 China
        CX CXR 162 Christmas Island
        CC CCK 166 Cocos (Keeling) Islands
        CO COL 170 Colombia
        KM COM 174 Comoros
        CG COG 178 Congo
        CD COD 180 Congo
        CK COK 184 Cook Islands
        CR CRI 188 Costa Rica
        CI CIV 384 Côte d'Ivoire
        HR HRV 191 Croatia
        CU CUB 192 Cuba
        CW CUW 531 Curaçao
        CY CYP 196 Cyprus
        CZ CZE 203 Czech Republic
        DK DNK 208 Denmark
        DJ DJI 262 Djibouti
        DM DMA 212 Dominica
        DO DOM 214 Dominican Republic
        EC ECU 218 Ecuador
        EG EGY 818 Egypt
        SV SLV 222 El Salvador
        GQ GNQ 226 Equatorial Guinea
        ER ERI 232 Eritrea
        EE EST 233 Estonia
        ET ETH 231 Ethiopia
        FK FLK 238 Falkland Islands (Malvinas)
        FO FRO 234 Faroe Islands
        FJ FJI 242 Fiji
        FI FIN 246 Finland
        FR FRA 250 France
        GF GUF 254 French Guiana
        PF PYF 258 French Polynesia
        TF ATF 260 French Southern Territories
        GA GAB 266 Gabon
        GM GMB 270 Gambia
        GE GEO 268 Georgia
        DE DEU 276 Germany
        GH GHA 288 Ghana
        GI GIB 292 Gibraltar
        GR GRC 300 Greece
        GL GRL 304 Greenland
        GD GRD 308 Grenada
        GP GLP 312 Guadeloupe
        GU GUM 316 Guam
        GT GTM 320 Guatemala
        GG GGY 831 Guernsey
        GN GIN 324 Guinea
        GW GNB 624 Guinea-Bissau
        GY GUY 328 Guyana
        HT HTI 332 Haiti
        HM HMD 334 Heard Island
        VA VAT 336 Holy See
        HN HND 340 Honduras
        HK HKG 344 Hong Kong
        HU HUN 348 Hungary
        IS ISL 352 Iceland
        IN IND 356 India
        ID IDN 360 Indonesia
        IR IRN 364 Iran
        IQ IRQ 368 Iraq
        IE IRL 372 Ireland
        IM IMN 833 Isle of Man
        IL ISR 376 Israel
        IT ITA 380 Italy
        JM JAM 388 Jamaica
        JP JPN 392 Japan
        JE JEY 832 Jersey
        JO JOR 400 Jordan
        KZ KAZ 398 Kazakhstan
        KE KEN 404 Kenya
        KI KIR 296 Kiribati
        KP PRK 408 Korea
        KR KOR 410 Korea
        KW KWT 414 Kuwait
        KG KGZ 417 Kyrgyzstan
        LA LAO 418 Lao
        LV LVA 428 Latvia
        LB LBN 422 Lebanon
        LS LSO 426 Lesotho
        LR LBR 430 Liberia
        LY LBY 434 Libya
        LI LIE 438 Liechtenstein
        LT LTU 440 Lithuania
        LU LUX 442 Luxembourg
        MO MAC 446 Macao
        MK MKD 807 Macedonia
        MG MDG 450 Madagascar
        MW MWI 454 Malawi
        MY MYS 458 Malaysia
        MV MDV 462 Maldives
        ML MLI 466 Mali
        MT MLT 470 Malta
        MH MHL 584 Marshall Islands
        MQ MTQ 474 Martinique
        MR MRT 478 Mauritania
        MU MUS 480 Mauritius
        YT MYT 175 Mayotte
        MX MEX 484 Mexico
        FM FSM 583 Micronesia
        MD MDA 498 Moldova
        MC MCO 492 Monaco
        MN MNG 496 Mongolia
        ME MNE 499 Montenegro
        MS MSR 500 Montserrat
        MA MAR 504 Morocco
        MZ MOZ 508 Mozambique
        MM MMR 104 Myanmar
        NA NAM 516 Namibia
        NR NRU 520 Nauru
        NP NPL 524 Nepal
        NL NLD 528 Netherlands
        NC NCL 540 New Caledonia
        NZ NZL 554 New Zealand
        NI NIC 558 Nicaragua
        NE NER 562 Niger
        NG NGA 566 Nigeria
        NU NIU 570 Niue
        NF NFK 574 Norfolk Island
        MP MNP 580 Northern Mariana
        NO NOR 578 Norway
        OM OMN 512 Oman
        PK PAK 586 Pakistan
        PW PLW 585 Palau
        PS PSE 275 Palestine, State of
        PA PAN 591 Panama
        PG PNG 598 Papua New Guinea
        PY PRY 600 Paraguay
        PE PER 604 Peru
        PH PHL 608 Philippines
        PN PCN 612 Pitcairn
        PL POL 616 Poland
        PT PRT 620 Portugal
        PR PRI 630 Puerto Rico
        QA QAT 634 Qatar
        RE REU 638 Réunion
        RO ROU 642 Romania
        RU RUS 643 Russian Federation
        RW RWA 646 Rwanda
        BL BLM 652 Saint Barthélemy
        SH SHN 654 Saint Helena
        KN KNA 659 Saint Kitts and Nevis
        LC LCA 662 Saint Lucia
        MF MAF 663 Saint Martin
        PM SPM 666 Saint Pierre
        VC VCT 670 Saint Vincent
        WS WSM 882 Samoa
        SM SMR 674 San Marino
        ST STP 678 Sao Tome
        SA SAU 682 Saudi Arabia
        SN SEN 686 Senegal
        RS SRB 688 Serbia
        SC SYC 690 Seychelles
        SL SLE 694 Sierra Leone
        SG SGP 702 Singapore
        SX SXM 534 Sint Maarten
        SK SVK 703 Slovakia
        SI SVN 705 Slovenia
        SB SLB 90 Solomon Islands
        SO SOM 706 Somalia
        ZA ZAF 710 South Africa
        GS SGS 239 South Georgia
        SS SSD 728 South Sudan
        ES ESP 724 Spain
        LK LKA 144 Sri Lanka
        SD SDN 729 Sudan
        SR SUR 740 Suriname
        SJ SJM 744 Svalbard
        SZ SWZ 748 Swaziland
        SE SWE 752 Sweden
        CH CHE 756 Switzerland
        SY SYR 760 Syria
        TW TWN 158 Taiwan
        TJ TJK 762 Tajikistan
        TZ TZA 834 Tanzania
        TH THA 764 Thailand
        TL TLS 626 Timor-Leste
        TG TGO 768 Togo
        TK TKL 772 Tokelau
        TO TON 776 Tonga
        TT TTO 780 Trinidad and Tobago
        TN TUN 788 Tunisia
        TR TUR 792 Turkey
        TM TKM 795 Turkmenistan
        TC TCA 796 Turks and Caicos
        TV TUV 798 Tuvalu
        UG UGA 800 Uganda
        UA UKR 804 Ukraine
        AE ARE 784 United Arab Emirates
        GB GBR 826 United Kingdom
        US USA 840 USA
        UM UMI 581 USA
        UY URY 858 Uruguay
        UZ UZB 860 Uzbekistan
        VU VUT 548 Vanuatu
        VE VEN 862 Venezuela
        VN VNM 704 Viet Nam
        VG VGB 92 Virgin Islands
        VI VIR 850 Virgin Islands
        WF WLF 876 Wallis and Futuna
        EH ESH 732 Western Sahara
        YE YEM 887 Yemen
        ZM ZMB 894 Zambia
        ZW ZWE 716 Zimbabwe
        """;

    /// <summary>
    /// Filled at the first reading and kept in the backing field, so later readings return the same
    /// list. A table line that can't be parsed throws here, at first use; nothing is stored then,
    /// so the next reading tries again and throws again. A list that is set takes the table's place
    /// for every caller, FromAlpha2 included, and setting null brings the table back at the next
    /// reading.
    /// </summary>
    public static IReadOnlyList<ISO3166Country> Collection { get => field ??= [.. Table.Split('\n').Select(Read)]; set; }

    /// <param name="alpha2">In capitals.</param>
    /// <returns>None for a code that the table doesn't know.</returns>
    public static ISO3166Country? FromAlpha2(string alpha2) => Collection.FirstOrDefault(country => country.Alpha2 == alpha2);

    /// <summary>
    /// Needs the table's exact shape: four fields with a single space between them. An empty line
    /// yields one part, so parts[3] throws; a doubled space before the number makes int.Parse fail,
    /// and one after it ends up in front of the name. The table has no empty line at its end
    /// because a raw string leaves out the line break before its closing quotes.
    /// </summary>
    private static ISO3166Country Read(string line)
    {
        // The limit of 4 keeps names with spaces whole: "BA BIH 70 Bosnia and Herzegovina" gives
        // BA, BIH, 70 and the full name, where an unlimited split would leave just Bosnia in
        // parts[3]. TrimEnd takes off the carriage return that stays behind when the source is
        // saved with Windows line ends; without it, names would end in an unseen character.
        var parts = line.TrimEnd().Split(' ', 4);
        // The record starts with the name while the table ends with it, hence the order 3, 0, 1,
        // 2. The first three arguments are all strings, so a mix-up would compile and show only in
        // the data. The invariant culture keeps the device's settings out of how the number is
        // read.
        return new ISO3166Country(parts[3], parts[0], parts[1], int.Parse(parts[2], CultureInfo.InvariantCulture));
    }
}

/// <summary>
/// NumericCode is a plain number, so it has no leading zeros: Afghanistan is 4, and needs the
/// format D3 to be shown as 004. Equality compares all four values, so the two entries named Congo,
/// COG 178 and COD 180, stay distinct, while a dictionary keyed by Name would clash on them.
/// </summary>
public sealed record ISO3166Country(string Name, string Alpha2, string Alpha3, int NumericCode);
