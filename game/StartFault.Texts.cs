/*
 * Holds, in each language, the two messages that tell a player why the game doesn't begin. They
 * are compiled into the program, so they can be shown even when the content folder is missing or
 * broken. Tell calls TextFor, which has LanguageTags.Find turn the chosen language, or else that
 * of the system's user interface, into a key of this table. IsIncomplete then picks from the pair:
 * the first text when a native library is missing or the content's settings.json can't be read,
 * the second for any other fault. The table is only read after it is built.
 */
using Orun_Plix;

namespace Zeza;

public static partial class StartFault
{
    /// <summary>
    /// TextFor reads this with the indexer, which throws KeyNotFoundException for a language
    /// without a row, and Tell catches only DllNotFoundException: whatever LanguageTags.Find can
    /// return needs its row here, or no message box appears. A language written twice raises no
    /// error, as the later row replaces the earlier. Incomplete is shown alone, so it has to say
    /// what to do as well as what is wrong. Other is followed by a blank line and the exception's
    /// own message, untranslated: in German, "Das Spiel kann nicht beginnen." and below it that
    /// message. It must therefore be a whole sentence by itself.
    /// </summary>
    static readonly Dictionary<Languages, (string Incomplete, string Other)> texts = new()
    {
        [Languages.ENGLISH] = ("Part of the game is missing here. Unpack the whole download into a folder, then start the game from there.", "The game can't begin."),
        [Languages.ARABIC] = ("جزء من اللعبة مفقود هنا. فُكّ ضغط الملف المنزَّل كله في مجلد، ثم شغّل اللعبة من هناك.", "لا يمكن للعبة أن تبدأ."),
        [Languages.FRENCH] = ("Il manque ici une partie du jeu. Décompresse tout le téléchargement dans un dossier, puis lance le jeu depuis ce dossier.", "Le jeu ne peut pas démarrer."),
        [Languages.GERMAN] = ("Hier fehlt ein Teil des Spiels. Entpacke den ganzen Download in einen Ordner und starte das Spiel von dort.", "Das Spiel kann nicht beginnen."),
        [Languages.GREEK] = ("Εδώ λείπει ένα μέρος του παιχνιδιού. Αποσυμπίεσε όλη τη λήψη σε έναν φάκελο και ξεκίνα το παιχνίδι από εκεί.", "Το παιχνίδι δεν μπορεί να ξεκινήσει."),
        [Languages.ITALIAN] = ("Qui manca una parte del gioco. Estrai tutto il download in una cartella, poi avvia il gioco da lì.", "Il gioco non può iniziare."),
        [Languages.POLISH] = ("Brakuje tu części gry. Rozpakuj cały pobrany plik do folderu i uruchom grę stamtąd.", "Gra nie może się rozpocząć."),
        [Languages.PORTUGUESE] = ("Falta aqui uma parte do jogo. Extrai toda a transferência para uma pasta e inicia o jogo a partir daí.", "O jogo não consegue começar."),
        [Languages.RUSSIAN] = ("Здесь не хватает части игры. Распакуй весь загруженный архив в папку и запусти игру оттуда.", "Игра не может начаться."),
        [Languages.TURKISH] = ("Burada oyunun bir parçası eksik. İndirdiğin dosyanın tamamını bir klasöre çıkar, sonra oyunu oradan başlat.", "Oyun başlayamıyor."),
        [Languages.CHINESE_SIMPLIFIED] = ("这里缺少游戏的一部分。请把下载的文件全部解压到一个文件夹，再从那里启动游戏。", "游戏无法开始。"),
        [Languages.CHINESE_TRADITIONAL] = ("這裡缺少遊戲的一部分。請把下載的檔案全部解壓縮到一個資料夾，再從那裡啟動遊戲。", "遊戲無法開始。"),
        [Languages.DANISH] = ("Her mangler en del af spillet. Pak hele downloadet ud i en mappe, og start spillet derfra.", "Spillet kan ikke begynde."),
        [Languages.JAPANESE] = ("ここにはゲームの一部がありません。ダウンロードしたものをすべてフォルダーに展開して、そこからゲームを起動してください。", "ゲームを始められません。"),
        [Languages.KOREAN] = ("여기에는 게임의 일부가 없습니다. 다운로드한 파일을 모두 폴더에 압축 해제한 다음 거기에서 게임을 시작하세요.", "게임을 시작할 수 없습니다."),
        [Languages.MALAY] = ("Sebahagian permainan tiada di sini. Ekstrak keseluruhan muat turun ke dalam satu folder, kemudian mulakan permainan dari situ.", "Permainan tidak dapat dimulakan."),
        [Languages.SPANISH] = ("Aquí falta una parte del juego. Descomprime toda la descarga en una carpeta y abre el juego desde allí.", "El juego no puede empezar."),
        [Languages.SWEDISH] = ("Här saknas en del av spelet. Packa upp hela nedladdningen i en mapp och starta spelet därifrån.", "Spelet kan inte börja."),
        [Languages.VIETNAMESE] = ("Ở đây thiếu một phần của trò chơi. Hãy giải nén toàn bộ tệp đã tải về vào một thư mục, rồi mở trò chơi từ đó.", "Trò chơi không thể bắt đầu."),
        [Languages.DUTCH] = ("Hier ontbreekt een deel van het spel. Pak de hele download uit in een map en start het spel van daaruit.", "Het spel kan niet beginnen."),
        [Languages.CZECH] = ("Chybí tu část hry. Rozbal celý stažený soubor do složky a spusť hru odtud.", "Hra nemůže začít."),
        [Languages.HEBREW] = ("חלק מהמשחק חסר כאן. יש לחלץ את כל ההורדה לתיקייה ולהפעיל את המשחק משם.", "המשחק לא יכול להתחיל."),
        [Languages.INDONESIAN] = ("Sebagian permainan tidak ada di sini. Ekstrak seluruh unduhan ke dalam folder, lalu jalankan permainan dari sana.", "Permainan tidak dapat dimulai."),
        [Languages.THAI] = ("ส่วนหนึ่งของเกมหายไปจากที่นี่ แตกไฟล์ที่ดาวน์โหลดมาทั้งหมดลงในโฟลเดอร์ แล้วเปิดเกมจากที่นั่น", "เกมเริ่มไม่ได้"),
        [Languages.HUNGARIAN] = ("Itt hiányzik a játék egy része. Csomagold ki a teljes letöltést egy mappába, és onnan indítsd el a játékot.", "A játék nem tud elindulni."),
        [Languages.HINDI] = ("यहाँ गेम का एक हिस्सा नहीं है। पूरे डाउनलोड को एक फ़ोल्डर में निकालो, फिर गेम को वहीं से शुरू करो।", "गेम शुरू नहीं हो सकता।"),
    };
}
