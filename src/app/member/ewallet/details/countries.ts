/** Country, codes of two and three letters, number, calling code and currency. */
export const COUNTRIES = `
Afghanistan|AF|AFG|004|+93|AFN
Åland Islands|AX|ALA|248|+358|EUR
Albania|AL|ALB|008|+355|ALL
Algeria|DZ|DZA|012|+213|DZD
American Samoa|AS|ASM|016|+1684|USD
Andorra|AD|AND|020|+376|EUR
Angola|AO|AGO|024|+244|AOA
Anguilla|AI|AIA|660|+1264|XCD
Antarctica|AQ|ATA|010|+672|
Antigua and Barbuda|AG|ATG|028|+1268|XCD
Argentina|AR|ARG|032|+54|ARS
Armenia|AM|ARM|051|+374|AMD
Aruba|AW|ABW|533|+297|AWG
Australia|AU|AUS|036|+61|AUD
Austria|AT|AUT|040|+43|EUR
Azerbaijan|AZ|AZE|031|+994|AZN
Bahamas|BS|BHS|044|+1242|BSD
Bahrain|BH|BHR|048|+973|BHD
Bangladesh|BD|BGD|050|+880|BDT
Barbados|BB|BRB|052|+1246|BBD
Belarus|BY|BLR|112|+375|BYR
Belgium|BE|BEL|056|+32|EUR
Belize|BZ|BLZ|084|+501|BZD
Benin|BJ|BEN|204|+229|XOF
Bermuda|BM|BMU|060|+1441|BMD
Bhutan|BT|BTN|064|+975|BTN
Bolivia (Plurinational State of)|BO|BOL|068|+591|BOB
Bonaire, Sint Eustatius and Saba|BQ|BES|535|+5997|USD
Bosnia and Herzegovina|BA|BIH|070|+387|BAM
Botswana|BW|BWA|072|+267|BWP
Bouvet Island|BV|BVT|074|+|NOK
Brazil|BR|BRA|076|+55|BRL
British Indian Ocean Territory|IO|IOT|086|+246|USD
Brunei Darussalam|BN|BRN|096|+673|BND
Bulgaria|BG|BGR|100|+359|BGN
Burkina Faso|BF|BFA|854|+226|XOF
Burundi|BI|BDI|108|+257|BIF
Cabo Verde|CV|CPV|132|+238|CVE
Cambodia|KH|KHM|116|+855|KHR
Cameroon|CM|CMR|120|+237|XAF
Canada|CA|CAN|124|+1|CAD
Cayman Islands|KY|CYM|136|+1345|KYD
Central African Republic|CF|CAF|140|+236|XAF
Chad|TD|TCD|148|+235|XAF
Chile|CL|CHL|152|+56|CLP
China|CN|CHN|156|+86|CNY
Christmas Island|CX|CXR|162|+61|AUD
Cocos (Keeling) Islands|CC|CCK|166|+61|AUD
Colombia|CO|COL|170|+57|COP
Comoros|KM|COM|174|+269|KMF
Congo|CG|COG|178|+242|XAF
Congo (Democratic Republic of the)|CD|COD|180|+243|CDF
Cook Islands|CK|COK|184|+682|NZD
Costa Rica|CR|CRI|188|+506|CRC
Côte d'Ivoire|CI|CIV|384|+225|XOF
Croatia|HR|HRV|191|+385|HRK
Cuba|CU|CUB|192|+53|CUP
Curaçao|CW|CUW|531|+599|ANG
Cyprus|CY|CYP|196|+357|EUR
Czech Republic|CZ|CZE|203|+420|CZK
Denmark|DK|DNK|208|+45|DKK
Djibouti|DJ|DJI|262|+253|DJF
Dominica|DM|DMA|212|+1767|XCD
Dominican Republic|DO|DOM|214|+1809|DOP
Ecuador|EC|ECU|218|+593|USD
Egypt|EG|EGY|818|+20|EGP
El Salvador|SV|SLV|222|+503|USD
Equatorial Guinea|GQ|GNQ|226|+240|XAF
Eritrea|ER|ERI|232|+291|ERN
Estonia|EE|EST|233|+372|EUR
Ethiopia|ET|ETH|231|+251|ETB
Falkland Islands (Malvinas)|FK|FLK|238|+500|FKP
Faroe Islands|FO|FRO|234|+298|DKK
Fiji|FJ|FJI|242|+679|FJD
Finland|FI|FIN|246|+358|EUR
France|FR|FRA|250|+33|EUR
French Guiana|GF|GUF|254|+594|EUR
French Polynesia|PF|PYF|258|+689|XPF
French Southern Territories|TF|ATF|260|+|EUR
Gabon|GA|GAB|266|+241|XAF
Gambia|GM|GMB|270|+220|GMD
Georgia|GE|GEO|268|+995|GEL
Germany|DE|DEU|276|+49|EUR
Ghana|GH|GHA|288|+233|GHS
Gibraltar|GI|GIB|292|+350|GIP
Greece|GR|GRC|300|+30|EUR
Greenland|GL|GRL|304|+299|DKK
Grenada|GD|GRD|308|+1473|XCD
Guadeloupe|GP|GLP|312|+590|EUR
Guam|GU|GUM|316|+1671|USD
Guatemala|GT|GTM|320|+502|GTQ
Guernsey|GG|GGY|831|+44|GBP
Guinea|GN|GIN|324|+224|GNF
Guinea-Bissau|GW|GNB|624|+245|XOF
Guyana|GY|GUY|328|+592|GYD
Haiti|HT|HTI|332|+509|HTG
Heard Island and McDonald Islands|HM|HMD|334|+|AUD
Holy See|VA|VAT|336|+379|EUR
Honduras|HN|HND|340|+504|HNL
Hong Kong|HK|HKG|344|+852|HKD
Hungary|HU|HUN|348|+36|HUF
Iceland|IS|ISL|352|+354|ISK
India|IN|IND|356|+91|INR
Indonesia|ID|IDN|360|+62|IDR
Iran (Islamic Republic of)|IR|IRN|364|+98|IRR
Iraq|IQ|IRQ|368|+964|IQD
Ireland|IE|IRL|372|+353|EUR
Isle of Man|IM|IMN|833|+44|GBP
Israel|IL|ISR|376|+972|ILS
Italy|IT|ITA|380|+39|EUR
Jamaica|JM|JAM|388|+1876|JMD
Japan|JP|JPN|392|+81|JPY
Jersey|JE|JEY|832|+44|GBP
Jordan|JO|JOR|400|+962|JOD
Kazakhstan|KZ|KAZ|398|+77|KZT
Kenya|KE|KEN|404|+254|KES
Kiribati|KI|KIR|296|+686|AUD
Korea (Democratic People's Republic of)|KP|PRK|408|+850|KPW
Korea (Republic of)|KR|KOR|410|+82|KRW
Kuwait|KW|KWT|414|+965|KWD
Kyrgyzstan|KG|KGZ|417|+996|KGS
Lao People's Democratic Republic|LA|LAO|418|+856|LAK
Latvia|LV|LVA|428|+371|EUR
Lebanon|LB|LBN|422|+961|LBP
Lesotho|LS|LSO|426|+266|LSL
Liberia|LR|LBR|430|+231|LRD
Libya|LY|LBY|434|+218|LYD
Liechtenstein|LI|LIE|438|+423|CHF
Lithuania|LT|LTU|440|+370|LTL
Luxembourg|LU|LUX|442|+352|EUR
Macao|MO|MAC|446|+853|MOP
Macedonia (the former Yugoslav Republic of)|MK|MKD|807|+389|MKD
Madagascar|MG|MDG|450|+261|MGA
Malawi|MW|MWI|454|+265|MWK
Malaysia|MY|MYS|458|+60|MYR
Maldives|MV|MDV|462|+960|MVR
Mali|ML|MLI|466|+223|XOF
Malta|MT|MLT|470|+356|EUR
Marshall Islands|MH|MHL|584|+692|USD
Martinique|MQ|MTQ|474|+596|EUR
Mauritania|MR|MRT|478|+222|MRO
Mauritius|MU|MUS|480|+230|MUR
Mayotte|YT|MYT|175|+262|EUR
Mexico|MX|MEX|484|+52|MXN
Micronesia (Federated States of)|FM|FSM|583|+691|USD
Moldova (Republic of)|MD|MDA|498|+373|MDL
Monaco|MC|MCO|492|+377|EUR
Mongolia|MN|MNG|496|+976|MNT
Montenegro|ME|MNE|499|+382|EUR
Montserrat|MS|MSR|500|+1664|XCD
Morocco|MA|MAR|504|+212|MAD
Mozambique|MZ|MOZ|508|+258|MZN
Myanmar|MM|MMR|104|+95|MMK
Namibia|NA|NAM|516|+264|NAD
Nauru|NR|NRU|520|+674|AUD
Nepal|NP|NPL|524|+977|NPR
Netherlands|NL|NLD|528|+31|EUR
New Caledonia|NC|NCL|540|+687|XPF
New Zealand|NZ|NZL|554|+64|NZD
Nicaragua|NI|NIC|558|+505|NIO
Niger|NE|NER|562|+227|XOF
Nigeria|NG|NGA|566|+234|NGN
Niue|NU|NIU|570|+683|NZD
Norfolk Island|NF|NFK|574|+672|AUD
Northern Mariana Islands|MP|MNP|580|+1670|USD
Norway|NO|NOR|578|+47|NOK
Oman|OM|OMN|512|+968|OMR
Pakistan|PK|PAK|586|+92|PKR
Palau|PW|PLW|585|+680|USD
Palestine, State of|PS|PSE|275|+970|ILS
Panama|PA|PAN|591|+507|PAB
Papua New Guinea|PG|PNG|598|+675|PGK
Paraguay|PY|PRY|600|+595|PYG
Peru|PE|PER|604|+51|PEN
Philippines|PH|PHL|608|+63|PHP
Pitcairn|PN|PCN|612|+64|NZD
Poland|PL|POL|616|+48|PLN
Portugal|PT|PRT|620|+351|EUR
Puerto Rico|PR|PRI|630|+1787|USD
Qatar|QA|QAT|634|+974|QAR
Republic of Kosovo|XK|KOS||+383|EUR
Réunion|RE|REU|638|+262|EUR
Romania|RO|ROU|642|+40|RON
Russian Federation|RU|RUS|643|+7|RUB
Rwanda|RW|RWA|646|+250|RWF
Saint Barthélemy|BL|BLM|652|+590|EUR
Saint Helena, Ascension and Tristan da Cunha|SH|SHN|654|+290|SHP
Saint Kitts and Nevis|KN|KNA|659|+1869|XCD
Saint Lucia|LC|LCA|662|+1758|XCD
Saint Martin (French part)|MF|MAF|663|+590|EUR
Saint Pierre and Miquelon|PM|SPM|666|+508|EUR
Saint Vincent and the Grenadines|VC|VCT|670|+1784|XCD
Samoa|WS|WSM|882|+685|WST
San Marino|SM|SMR|674|+378|EUR
Sao Tome and Principe|ST|STP|678|+239|STD
Saudi Arabia|SA|SAU|682|+966|SAR
Senegal|SN|SEN|686|+221|XOF
Serbia|RS|SRB|688|+381|RSD
Seychelles|SC|SYC|690|+248|SCR
Sierra Leone|SL|SLE|694|+232|SLL
Singapore|SG|SGP|702|+65|SGD
Sint Maarten (Dutch part)|SX|SXM|534|+1721|ANG
Slovakia|SK|SVK|703|+421|EUR
Slovenia|SI|SVN|705|+386|EUR
Solomon Islands|SB|SLB|090|+677|SBD
Somalia|SO|SOM|706|+252|SOS
South Africa|ZA|ZAF|710|+27|ZAR
South Georgia and the South Sandwich Islands|GS|SGS|239|+500|GBP
South Sudan|SS|SSD|728|+211|SSP
Spain|ES|ESP|724|+34|EUR
Sri Lanka|LK|LKA|144|+94|LKR
Sudan|SD|SDN|729|+249|SDG
Suriname|SR|SUR|740|+597|SRD
Svalbard and Jan Mayen|SJ|SJM|744|+4779|NOK
Swaziland|SZ|SWZ|748|+268|SZL
Sweden|SE|SWE|752|+46|SEK
Switzerland|CH|CHE|756|+41|CHF
Syrian Arab Republic|SY|SYR|760|+963|SYP
Taiwan, China|TW|TWN|158|+886|TWD
Tajikistan|TJ|TJK|762|+992|TJS
Tanzania, United Republic of|TZ|TZA|834|+255|TZS
Thailand|TH|THA|764|+66|THB
Timor-Leste|TL|TLS|626|+670|USD
Togo|TG|TGO|768|+228|XOF
Tokelau|TK|TKL|772|+690|NZD
Tonga|TO|TON|776|+676|TOP
Trinidad and Tobago|TT|TTO|780|+1868|TTD
Tunisia|TN|TUN|788|+216|TND
Turkey|TR|TUR|792|+90|TRY
Turkmenistan|TM|TKM|795|+993|TMT
Turks and Caicos Islands|TC|TCA|796|+1649|USD
Tuvalu|TV|TUV|798|+688|AUD
Uganda|UG|UGA|800|+256|UGX
Ukraine|UA|UKR|804|+380|UAH
United Arab Emirates|AE|ARE|784|+971|AED
United Kingdom of Great Britain and Northern Ireland|GB|GBR|826|+44|GBP
United States Minor Outlying Islands|UM|UMI|581|+|USD
United States of America|US|USA|840|+1|USD
Uruguay|UY|URY|858|+598|UYU
Uzbekistan|UZ|UZB|860|+998|UZS
Vanuatu|VU|VUT|548|+678|VUV
Venezuela (Bolivarian Republic of)|VE|VEN|862|+58|VEF
Viet Nam|VN|VNM|704|+84|VND
Virgin Islands (British)|VG|VGB|092|+1284|USD
Virgin Islands (U.S.)|VI|VIR|850|+1 340|USD
Wallis and Futuna|WF|WLF|876|+681|XPF
Western Sahara|EH|ESH|732|+212|MAD
Yemen|YE|YEM|887|+967|YER
Zambia|ZM|ZMB|894|+260|ZMK
Zimbabwe|ZW|ZWE|716|+263|ZWL
`;
